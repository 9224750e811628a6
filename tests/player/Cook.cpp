#include "tests/player/Cook.hpp"
#include "engine/content/Content.hpp"
#include "engine/look/Renderer.hpp"
#include "game/core/ktSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/player/FairHands.hpp"
#include "tests/player/OwnProcess.hpp"

#include <fmt/core.h>
#include <gtest/gtest.h>
#include <sys/mman.h>

using enum MINIGAMESCORE;

void PrintTo(MINIGAMESCORE grade, std::ostream* to) { *to << nameOf(grade); }

static PlayerSetUp withGame(PlayerSetUp playing, int variant, MG_RANK_DEF rank)
{
    playing.game.variant = variant;
    playing.game.rank    = rank;
    return playing;
}

Cook::Cook(std::string_view scene, int variant, MG_RANK_DEF rank, PlayerSetUp playing) : Player(scene, withGame(playing, variant, rank)) {}

void chooseChallenge() { zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::CHALLENGE); }

void Cook::waitForPlay()
{
    if (MG_Main::isPlaying()) return;

    waitFor("the end of opening and countdown", &MG_Main::isPlaying, 55);
    frames();    // JustStart()
}

bool Cook::isOver() const
{
    const MG_STATE_DEF state = zefaGameInfo::GET_MG_STATE();
    return state >= MG_STATE_DEF::END && state <= MG_STATE_DEF::REPORT;
}

MINIGAMESCORE Cook::waitForGrade(float limit)
{
    waitFor(
        "the game's grade", [this] { return isOver(); }, limit);
    return zefaGameInfo::GET_GAME_SCORE();
}

// Whoever asks first shares it with the processes that he starts from then on: a test with its own, not with the tests beside it.
float& Cook::lastPlaySeconds()
{
    static void* const shared = mmap(nullptr, sizeof(float), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    return *static_cast<float*>(shared);
}

MINIGAMESCORE Cook::play(const Moves& moves)
{
    struct Over {};

    waitForPlay();
    const float                 begun   = seconds();
    const std::function<void()> watcher = eachFrame;

    eachFrame = [&] {
        if (watcher) watcher();
        if (isOver() || seconds() > begun + LONGEST_GAME) throw Over();
    };
    try {
        for (;; frames()) moves(*this);
    } catch (const Over&) {
        eachFrame = watcher;
    }
    lastPlaySeconds() = seconds() - begun;

    for (int finger = 0; finger < 5; ++finger)
        if (isTouching(finger)) lift(finger);
    return waitForGrade(0);
}

// ---- The promises

// MAX: the play went wrong, and has told why.
static MINIGAMESCORE gradeOfOwnProcess(const std::function<MINIGAMESCORE()>& play)
{
    Cook::lastPlaySeconds() = 0;

    const std::optional<int> answer = inOwnProcess([&] { return int(play()); });
    return answer ? MINIGAMESCORE(*answer) : MAX;
}

void expectChildDoesWell(std::string_view scene, int variant, const Cook::Moves& moves)
{
    int         wentWell = 0;
    std::string grades, lengths;
    for (uint64_t seed = 1; seed <= 10; ++seed) {
        const MINIGAMESCORE grade =
            gradeOfOwnProcess([&] { return Cook(scene, variant, MG_RANK_DEF::EASY, {.hand = Hand::child(), .seed = seed}).play(moves); });
        ASSERT_NE(grade, MAX) << "the child's play went wrong with seed " << seed;

        wentWell += grade <= NORMAL;
        grades += ' ' + nameOf(grade);
        lengths += fmt::format(" {:.0f}", Cook::lastPlaySeconds());
    }
    if (Album::isWanted()) fmt::print("> {} {}: a child plays for{} seconds\n", scene, variant, lengths);
    EXPECT_GE(wentWell, 9) << "the child on easy, seeds 1 to 10:" << grades;
}

void expectSureHandExcels(std::string_view scene, int variant, const Cook::Moves& moves)
{
    const MINIGAMESCORE grade = gradeOfOwnProcess([&] {
        Cook cook(scene, variant, MG_RANK_DEF::HARD);
        cook.strip(fmt::format("{}-won", variant));
        return cook.play(moves);
    });
    EXPECT_EQ(grade, GOOD) << "the sure hand on hard";
}

void expectIdleHandFails(std::string_view scene, int variant)
{
    const MINIGAMESCORE grade = gradeOfOwnProcess([&] {
        Cook cook(scene, variant, MG_RANK_DEF::HARD);
        cook.strip(fmt::format("{}-idle", variant));
        cook.waitForPlay();
        return cook.waitForGrade();
    });
    EXPECT_TRUE(grade == BAD || grade == BAD_ZERO) << "the idle hand earns " << nameOf(grade);
}

// Paused again and again, in the middle of whatever moves.
static MINIGAMESCORE playWithPauses(std::string_view scene, int variant, const Cook::Moves& moves)
{
    constexpr int PLAYED = 97, PAUSED = 20;    // frames

    Cook cook(scene, variant);
    int  played    = 0;
    cook.eachFrame = [&] {
        if (ktSystem::GetPause() || !MG_Main::isPlaying() || ++played % PLAYED != 0) return;

        ktSystem::StopPause();
        cook.frames(3);    // what ends just then is gone by now
        List<std::pair<Ref<Object>, vec3>> things;
        for (const Ref<Renderer>& seen : findComponents<Renderer>()) things.emplace_back(seen->object, seen->object->worldPosition());
        cook.frames(PAUSED);
        for (const auto& [thing, place] : things)
            EXPECT_TRUE(thing && glm::distance(thing->worldPosition(), place) < 0.001f) << (thing ? thing->name : "one is gone");
        ktSystem::ResumePause();
    };
    return cook.play(moves);
}

void expectPauseHolds(std::string_view scene, int variant, const Cook::Moves& moves)
{
    EXPECT_LE(gradeOfOwnProcess([&] { return playWithPauses(scene, variant, moves); }), NORMAL) << "the sure hand, with many pauses";
}

void expectQuickStart(std::string_view scene, int variant)
{
    const std::optional<int> tenths = inOwnProcess([&] {
        Cook cook(scene, variant);
        cook.waitForPlay();
        return int(cook.seconds() * 10);
    });
    EXPECT_LT(tenths.value_or(999), 50) << "tenths of a second until one may play";
}

void expectFairGame(std::string_view scene, int variant, const Cook::Moves& moves)
{
    if (hearingHands) return hearingHands->push_back({std::string(scene), variant, moves});

    // Read once, and not in each of the processes.
    loadTemplate(fmt::format("scenes/{}", scene));
    loadTemplate("kitchen/zefaKitchen");

    expectQuickStart(scene, variant);
    expectSureHandExcels(scene, variant, moves);
    expectIdleHandFails(scene, variant);
    expectPauseHolds(scene, variant, moves);
    expectChildDoesWell(scene, variant, moves);
}
