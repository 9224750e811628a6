#include "engine/sound/Speaker.hpp"
#include "engine/content/Files.hpp"
#include "engine/sound/Sound.hpp"
#include "engine/world/World.hpp"

#include <AL/alext.h>
#include <gtest/gtest.h>
#define STB_VORBIS_HEADER_ONLY
#include <stb/stb_vorbis.h>

namespace {
constexpr int RATE = 44100;
using Wave         = std::vector<float>;    // left and right added

// A sound device that hands what it plays to the test.
struct Speaker : testing::Test {
    Wave heard;

    void SetUp() override
    {
        const auto   open     = reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
        const ALCint wishes[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, RATE, 0};
        openSpeaker(open(nullptr), wishes);
    }

    // Gives the loudest sample of its last frame.
    float listen(float seconds, float frame = 1 / 60.f)
    {
        const auto render  = reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
        const int  samples = int(std::round(frame * RATE));
        float      loudest = 0;
        for (int frames = int(std::ceil(seconds / frame)); frames > 0; --frames) {
            runFrame(frame);
            feedSpeaker();
            std::vector<float> both(2 * samples);
            render(alcGetContextsDevice(alcGetCurrentContext()), both.data(), samples);
            loudest = 0;
            for (int i = 0; i < samples; ++i) loudest = std::max(loudest, std::abs(heard.emplace_back(both[2 * i] + both[2 * i + 1])));
        }
        return loudest;
    }
};

struct Tune : Speaker, testing::WithParamInterface<const char*> {};

void appendFile(Wave& wave, const std::string& path)
{
    std::string bytes;
    ASSERT_TRUE(readFile(path, bytes)) << path;
    int       channels = 0, rate = 0;
    short*    samples = nullptr;
    const int count =
        stb_vorbis_decode_memory(reinterpret_cast<const uint8_t*>(bytes.data()), int(bytes.size()), &channels, &rate, &samples);
    for (int i = 0; i < count; ++i) wave.push_back(float(samples[channels * i] + samples[channels * i + channels - 1]));
    std::free(samples);
}

// Over a tenth of a second: 1 when they differ in loudness only.
double likeness(const float* one, const float* other)
{
    double together = 0, first = 0, second = 0;
    for (int i = 0; i < RATE / 10; ++i) {
        together += one[i] * other[i];
        first += one[i] * one[i];
        second += other[i] * other[i];
    }
    return together / std::sqrt(first * second);
}
}

TEST_P(Tune, runsFromIntroIntoLoopAndRoundAgainWithoutAGapHoweverSlowTheFrames)
{
    const std::string tune = std::string("_Sound/BGM/") + GetParam();

    Wave written;
    appendFile(written, tune + "_INTRO.ogg");
    const size_t intoLoop = written.size();
    appendFile(written, tune + ".ogg");
    const size_t roundAgain = written.size();
    appendFile(written, tune + ".ogg");

    playMusic(tune, 0.25f);
    listen(float(roundAgain) / RATE + 1, 0.5f);

    int late = 0;    // samples that the device takes
    for (int tried = 1; tried < 200; ++tried)
        if (likeness(&written[RATE / 2], &heard[RATE / 2 + tried]) > likeness(&written[RATE / 2], &heard[RATE / 2 + late])) late = tried;
    for (const size_t joint : {intoLoop, roundAgain})
        for (const size_t from : {joint - RATE / 20, joint + RATE / 10})
            EXPECT_GT(likeness(&written[from], &heard[from + late]), 0.999) << from;
}

INSTANTIATE_TEST_SUITE_P(, Tune,
                         testing::Values("ZEFA4_BGM_GAME1", "ZEFA4_BGM_MENU", "ZEFA4_BGM_RESULT", "ZEFA4_BGM_TITLE", "MGRESULT",
                                         "HELPResults"),
                         [](const auto& row) { return row.param; });

TEST_F(Speaker, isSilentBeforeTheDelayInAPauseWhenMutedAndAfterAStop)
{
    constexpr float SILENT = 0.0001f, HEARD = 0.002f;
    Playing         boiling = playSound("_Sound/SE/SE_KYOTSU_LOOP_NIRU_CHU", {.loop = true, .delay = 0.5f});
    EXPECT_LT(listen(0.3f), SILENT);

    boiling.pause();    // within the delay
    EXPECT_LT(listen(1), SILENT);
    boiling.resume();
    EXPECT_GT(listen(0.4f), HEARD);

    boiling.pause();
    EXPECT_LT(listen(0.2f), SILENT);
    boiling.resume();
    EXPECT_GT(listen(0.2f), HEARD);

    boiling.setMuted(true);
    EXPECT_LT(listen(0.2f), SILENT);
    boiling.setMuted(false);
    EXPECT_GT(listen(0.2f), HEARD);

    dropSounds();
    EXPECT_GT(listen(6), HEARD) << "it plays on, also beyond its file's end";
    boiling.stop();
    EXPECT_GT(listen(0.05f), HEARD) << "it dies away";
    EXPECT_LT(listen(0.2f), SILENT);
}

TEST_F(Speaker, playsTwiceAsFastAtTheHighestPitchAndNeverLouderThanFull)
{
    constexpr const char* BITE   = "_Sound/SE/SE_KYOTSU_AJIMI_EAT";
    const auto            middle = [&](How how) {    // the sample by which half of it has been heard
        heard.clear();
        const Playing bite = playSound(BITE, how);
        EXPECT_EQ(bite.volume(), 1);
        listen(soundLength(BITE) + 0.5f);

        std::vector<double> sofar(1);
        for (const float sample : heard) sofar.push_back(sofar.back() + std::abs(sample));
        return double(std::ranges::lower_bound(sofar, sofar.back() / 2) - sofar.begin());
    };
    const double plain = middle({});
    EXPECT_NEAR(middle({.volume = 3, .pitch = 5}) / plain, 0.5, 0.1);
}

TEST(Sound, thatIsMissingHasEndedAndIsToldOnce)
{
    EXPECT_FALSE(playSound("farm/moo", {.loop = true}));
    EXPECT_FALSE(playSound("farm/moo"));
    EXPECT_EQ(takeFaults().size(), 1u);
}
