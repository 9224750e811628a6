#include "game/Sound/SoundManager.hpp"

#include "engine/sound/Sound.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/ktSystem.hpp"

#include <gtest/gtest.h>

namespace {
using Sounds = SoundManager;

constexpr SE    BITE = SE::SE_KYOTSU_AJIMI_EAT, KNOCK = SE::SE_PAN_KIJI_TATAKITSUKERU;
constexpr float FRAME = 1 / 60.f;

void wait(float seconds)
{
    for (; seconds > 0; seconds -= FRAME) runFrame(FRAME);
}

int soundsHeard()
{
    return int(std::ranges::count_if(soundsOnTheirWay,
                                     [](const auto& sound) { return sound->state == Sound::ON && !sound->muted && !sound->paused; }));
}
}

TEST(SoundPlayer, anEffectLastsByTheGamesClock)
{
    constexpr float FOR_EVER = 5;
    const float     length   = seTbl::GetTime(BITE);
    // clang-format off
    const struct { const char* what; void (*play)(); float lasts; } cases[] = {
        {"as long as its file",        [] { Sounds::playSE(BITE); }, length},
        {"its delay comes first",      [] { Sounds::playSE(BITE, false, 1, 1, 0.5f); }, 0.5f + length},
        {"whatever its pitch",         [] { Sounds::playSEOnePitch(BITE, 2); }, length},
        {"a loop goes on",             [] { Sounds::playLoopSE(BITE); }, FOR_EVER},
        {"until it is stopped",        [] { Sounds::playLoopSE(BITE); Sounds::stopSE(BITE); }, 0},
        {"or has faded",               [] { Sounds::playLoopSE(BITE); Sounds::stopSE(BITE, 0.5f); }, 0.5f},
        {"a soft one fades sooner",    [] { Sounds::playLoopSE(BITE, 0.5f); Sounds::stopSE(BITE, 0.5f); }, 0.25f},
        {"a silent one at once",       [] { Sounds::playLoopSE(BITE, 0.f); Sounds::stopSE(BITE, 0.5f); }, 0},
        {"a new volume ends the fade", [] { Sounds::stopSEwithID(Sounds::playLoopSE(BITE), 0.5f); Sounds::setVolume(0, 1); }, FOR_EVER},
        {"a pause does not count",     [] { Sounds::playSE(BITE); ktSystem::StopPause(); wait(1); ktSystem::ResumePause(); }, length},
        {"nor does its own",           [] { Sounds::playSE(BITE); Sounds::pauseSE(BITE); wait(1); Sounds::resumeSE(BITE); }, length},
        {"it ends with its group",     [] { Sounds::playLoopSE(BITE, SE_GROUP::MG_COMMON); Sounds::AllSeOffWithGroup(SE_GROUP::MG_COMMON); }, 0},
        {"not with another",           [] { Sounds::playLoopSE(BITE); Sounds::AllSeOffWithGroup(SE_GROUP::MG_COMMON); }, FOR_EVER},
    };
    // clang-format on
    for (const auto& c : cases) {
        c.play();
        float lasted = 0;
        for (; Sounds::IsPlay(BITE) && lasted < FOR_EVER; lasted += FRAME) runFrame(FRAME);
        EXPECT_NEAR(lasted, c.lasts, 2.1f * FRAME) << c.what;
        Sounds::stopSeAll();
    }
}

TEST(SoundPlayer, takesTheFirstFreeChannelOrNone)
{
    for (int channel = 0; channel < 9; ++channel) EXPECT_EQ(Sounds::playLoopSE(KNOCK), channel);
    EXPECT_EQ(Sounds::playLoopSE(BITE), 9);
    EXPECT_EQ(Sounds::playSE(KNOCK), -1) << "an eleventh";
    EXPECT_EQ(Sounds::playSEone(BITE, true), 9) << "takes the place of its kind";

    Sounds::stopSEwithID(4, 0);
    Sounds::stopSEwithID(-1, 0);
    Sounds::setVolume(-1, 1);
    EXPECT_EQ(Sounds::playSEoneShot(BITE), -1) << "gives way to its kind";
    EXPECT_EQ(Sounds::playSE(SE::SE_NONE), -1);
    EXPECT_EQ(Sounds::playSE(BITE), 4);

    EXPECT_EQ(Sounds::playVOICE(VOICE::VOICE_02), 0);
    EXPECT_EQ(Sounds::playVOICEWait(VOICE::VOICE_03, 30), 1);
    EXPECT_EQ(Sounds::playVOICE(VOICE::VOICE_04), -1);

    Sounds::playBGM(BGM::MGRESULT);
    Sounds::UnloadMG();
    EXPECT_FALSE(Sounds::IsPlay(BITE) || Sounds::IsPlayVOICE());
    EXPECT_EQ(soundsHeard(), 1) << "only the music goes on";
}

TEST(SoundPlayer, oneMusicGivesWayToTheNext)
{
    Sounds::playBGM(BGM::TITLE);
    Sounds::playBGM(BGM::TITLE);
    EXPECT_EQ(soundsHeard(), 1) << "it is not begun twice";

    Sounds::playBGM(BGM::MENU);
    wait(0.9f);
    EXPECT_EQ(soundsHeard(), 2) << "the old one fades for a second";

    ktSystem::StopPause();
    EXPECT_EQ(soundsHeard(), 0);
    Sounds::playSE(KNOCK);
    EXPECT_EQ(soundsHeard(), 1) << "what begins in a pause is heard";
    Sounds::stopSE(KNOCK);
    ktSystem::ResumePause();
    wait(0.2f);
    EXPECT_EQ(soundsHeard(), 1);

    Sounds::stopBGM(1);
    EXPECT_EQ(Sounds::nowBGM(), BGM::MAX);
    Sounds::playBGM(BGM::MENU);
    EXPECT_EQ(soundsHeard(), 1) << "a stopped one makes room at once, also for itself";

    Sounds::stopBGM();
    wait(0.25f);
    EXPECT_EQ(soundsHeard(), 0);
}

// A file that is missing is a fault, which fails the test.
TEST(SoundFiles, everyEffectAndMusicIsThere)
{
    for (int se = 0; se < int(SE::SE_MAX); ++se) {
        EXPECT_GE(seTbl::GetTime(SE(se)), 0.065f) << nameOf(SE(se));
        EXPECT_LE(seTbl::GetTime(SE(se)), 7.225f) << nameOf(SE(se));
    }
    for (int bgm = 0; bgm < int(BGM::MAX); ++bgm) Sounds::loadBGM(BGM(bgm));

    const std::pair<int, float> lengths[] = {{0, 0.89f},   {64, 0.75f},  {65, 0.64f}, {74, 0.96f}, {79, 2},   {96, 0.07f},
                                             {127, 5.11f}, {190, 7.22f}, {222, 3.5f}, {258, 0},    {10000, 0}};
    for (const auto& [se, seconds] : lengths) EXPECT_NEAR(seTbl::GetTime(SE(se)), seconds, 0.005f) << se;
}

TEST(SoundFiles, eachSpokenLineLastsAsLongAsTheScenesWaitForIt)
{
    using enum LANGUAGE_CODE;
    // clang-format off
    const struct { LANGUAGE_CODE language; float seconds[int(VOICE::MAX)]; } voices[] = {
        {JAPANESE, {3.36f, 1.60f, 3.30f, 1.42f, 2.79f, 0.88f, 1.20f, 2.11f, 2.56f, 2.66f, 2.35f}},
        {ENGLISH,  {2.32f, 0.94f, 2.30f, 0.91f, 2.54f, 1.25f, 1.59f, 1.95f, 2.22f, 2.49f, 3.13f}},
        {FRENCH,   {2.09f, 1.07f, 2.39f, 0.74f, 2.95f, 0.94f, 0.88f, 1.16f, 2.50f, 2.12f, 3.18f}},
        {GERMAN,   {1.94f, 1.05f, 2.05f, 0.95f, 2.44f, 0.89f, 0.66f, 1.43f, 2.84f, 2.66f, 2.56f}},
        {ITALIAN,  {2.15f, 0.93f, 2.36f, 0.99f, 2.65f, 1.34f, 1.84f, 1.60f, 2.69f, 2.98f, 2.82f}},
        {SPANISH,  {2.92f, 0.92f, 2.83f, 0.95f, 3.47f, 0.91f, 2.20f, 1.33f, 2.66f, 3.20f, 4.31f}},
        {KOREAN,   {3.07f, 1.47f, 3.14f, 1.14f, 2.83f, 0.96f, 0.98f, 2.01f, 2.71f, 2.44f, 2.50f}},
    };
    // clang-format on
    for (const auto& voice : voices) {
        ktLanguage::m_eLanguage_Voice = voice.language;
        for (int line = 0; line < int(VOICE::MAX); ++line)
            EXPECT_NEAR(voiceTbl::GetTime(VOICE(line)), voice.seconds[line], 0.005f) << SoundManagerTable::getVOICE(VOICE(line));
    }

    ktLanguage::m_eLanguage_Voice = PORTUGUESE;
    EXPECT_EQ(SoundManagerTable::getVOICE(VOICE::VOICE_02), "VOICE_02_US");
}
