/*
 * Plays the omelette game step by step and checks its timing, grades, sound and movement.
 * OmeletteCook opens the scene on the EASY rank and can cook well up to a chosen input step, and
 * from there each test stirs, idles, folds or taps in its own way. Progress is read from
 * GetProc(), while makeOmelette does one go at a time by the signs on the screen.
 */
#include "engine/look/Renderer.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/MG/MG230/MG230_Ingred.hpp"
#include "game/MG/MG230/MG230_Ingred_Sub.hpp"
#include "game/MG/MG230/MG230_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_TimingTouch.hpp"
#include "tests/game/MG/MG230_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Game = MG230_Main;
using enum MINIGAMESCORE;

constexpr const char* SCENE = "MG230_Omelette";

struct OmeletteCook : Cook {
    OmeletteCook() : Cook(SCENE, 0, MG_RANK_DEF::EASY) { waitForPlay(); }

    int  step() const { return game<Game>()->GetProc(); }
    void waitForStep(int wanted)
    {
        waitFor(fmt::format("step {}", wanted), [&] { return step() == wanted; });
    }

    // Cooks well, until that step waits for the player.
    void cookUpTo(int wanted)
    {
        for (const int waiting : {Game::c_iProc_WaitInIngredInput, Game::c_iProc_WaitStirInput, Game::c_iProc_WaitFoldUpInput,
                                  Game::c_iProc_WaitShiftBackInput, Game::c_iProc_WaitTonTonInput}) {
            // Skips the steps that are already behind, so cooking can go on from the middle. This
            // relies on step numbers that rise in the order of play. The wanted step must be in
            // the list and not yet passed, or the omelette is cooked to the end.
            if (waiting < step()) continue;

            waitForStep(waiting);
            if (waiting == wanted) return;
            makeOmelette(*this);
        }
    }
};

Ref<MG230_Ingred> omelette() { return findComponent<MG230_Ingred>(); }

// A step at which the player stops helping, and the grade that the work done until then still
// earns.
struct Neglect {
    const char*   name;
    int           step;
    MINIGAMESCORE grade;
};
class MG230_Neglected : public testing::TestWithParam<Neglect> {};

}

TEST(MG230_Omelette, isFair) { expectFairGame(SCENE, 0, makeOmelette); }

TEST(MG230_Omelette, isCookedInAKitchenWithoutAStoveSwitch)
{
    Cook cook(SCENE);
    // The stove has to be there before it can be taken away.
    cook.waitFor("the kitchen", [] { return bool(MG_Main::stove()); });
    destroy(MG_Main::stove());
    EXPECT_EQ(cook.play(makeOmelette), GOOD);
}

TEST(MG230_Omelette, setsWhenStirredThroughEitherWayRound)
{
    OmeletteCook cook;
    cook.cookUpTo(Game::c_iProc_WaitStirInput);
    const auto curds = findComponent<MG230_Ingred_Sub>();
    const auto piece = curds->m_objLinkedChildren00[0];
    const vec3 home  = piece->position;

    for (int stir = 1; float(stir) <= omelette()->c_fStirCountMax; ++stir) {
        ASSERT_EQ(cook.step(), Game::c_iProc_WaitStirInput) << "before stir " << stir;
        // Odd stirs go one way round and even stirs the other. Each covers 0.9 of a circle, so a
        // stir need not close to count.
        cook.circle("stirring place", 110, stir % 2 ? 0.9f : -0.9f);
        EXPECT_EQ(curds->m_objLinkedIngred00->active(), stir >= 2) << "after stir " << stir;
    }
    cook.frames(2);
    EXPECT_EQ(cook.step(), Game::c_iProc_WaitStirInputEfEnd);

    cook.frames(30);
    // After 30 frames the piece should lie still. The same place 10 frames later shows that it has
    // settled, and it must not be where it began.
    const vec3 rest = piece->position;
    cook.frames(10);
    EXPECT_NE(rest, home);
    EXPECT_EQ(piece->position, rest);
}

TEST_P(MG230_Neglected, burnsAfterFiveSecondsAndKeepsWhatWasDone)
{
    OmeletteCook cook;
    cook.cookUpTo(GetParam().step);
    // Just short of five seconds nothing may have happened yet; the burning and its grade must
    // then come within the next 2.8.
    cook.wait(4.9f);
    EXPECT_EQ(cook.step(), GetParam().step);

    EXPECT_EQ(cook.waitForGrade(2.8f), GetParam().grade);
    EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
    // Burnt food is darkened, so the green of each active part has to fall below a half.
    omelette()->object->forEach<Renderer>([](Renderer& part) { EXPECT_LT(part.colour.g, 0.5f) << part.object->name; }, Among::ACTIVE);

    cook.wait(1);
    EXPECT_FALSE(SoundManager::IsPlay(Game::c_seYakuLoop));
}

// The later the player stops, the better the grade, from BAD_ZERO through BAD to NORMAL. The first
// argument is left empty so that the test names get no prefix, and the last one names each case
// after its neglect.
INSTANTIATE_TEST_SUITE_P(, MG230_Neglected,
                         testing::Values(Neglect{"unstirred", Game::c_iProc_WaitStirInput, BAD_ZERO},
                                         Neglect{"unfolded", Game::c_iProc_WaitFoldUpInput, BAD},
                                         Neglect{"unpushed", Game::c_iProc_WaitShiftBackInput, BAD},
                                         Neglect{"untapped", Game::c_iProc_WaitTonTonInput, NORMAL}),
                         [](const auto& neglect) { return neglect.param.name; });

TEST(MG230_Omelette, turnsThePanRightRoundAboveTheStoveEvenWhenTheTimeIsOver)
{
    OmeletteCook cook;
    cook.cookUpTo(Game::c_iProc_WaitFoldUpInput);

    const auto pan      = findComponent<tool_frypan_00_00>();
    float      lowestUp = 1, lowestRim = 100;
    cook.eachFrame = [&] {
        // Cuts the limit to 1 while the pan is being turned for the fold. Once the time is over it
        // is left alone, or the game would be given new time.
        if (cook.step() == Game::c_iProc_WaitFoldUpWaitPan && !TimeSystem::isLimitEnd()) TimeSystem::setLimit(1);
        // The height of the pan's own up direction is 1 when it is upright and -1 when it is
        // upside down. Keeping the lowest value shows later that the pan went right round, even
        // though it ends upright.
        lowestUp = std::min(lowestUp, pan->object->directionToWorld({0, 1, 0}).y);
        // Follows two opposite points of the rim, since either may be the lower one as the pan
        // turns.
        for (const float z : {-12, 12}) lowestRim = std::min(lowestRim, pan->GetCenterObj()->toWorld({0, 3.5f, z}).y);
    };
    makeOmelette(cook);

    EXPECT_EQ(cook.waitForGrade(1), BAD);
    // The fold was finished although the time ran out, but the push after it was no longer asked
    // of the player.
    EXPECT_EQ(cook.step(), Game::c_iProc_WaitShiftBackInput);
    EXPECT_LT(lowestUp, -0.9f);
    EXPECT_GT(lowestRim, 2);
    EXPECT_NEAR(pan->object->directionToWorld({0, 1, 0}).y, 1, 1e-4f);
}

TEST(MG230_Omelette, quickensWithGoodTapsAndSlowsAfterAMiss)
{
    // Frames of the marker's flight, before each tap. An early tap is a miss.
    // clang-format off
    struct { int flight; bool isEarly; } taps[] = {
        {30, false}, {30, true}, {30, false}, {30, false}, {18, false}, {18, true}, {30, false}, {18, false}, {18, false}, {18, false},
        { 6, true}, {18, false}, { 6, false},
    };
    // clang-format on

    OmeletteCook cook;
    cook.cookUpTo(Game::c_iProc_WaitTonTonInput);
    const auto marker = findComponent<task_TimingTouch>();
    const auto roll   = omelette()->m_objLinkedIngreds[MG230_Ingred::c_iModel_Roll]->need<Animator>();

    int good = 0;
    for (const auto& tap : taps) {
        SCOPED_TRACE(fmt::format("tap {}", &tap - taps));
        cook.waitForStep(Game::c_iProc_WaitTonTonInput);
        // Each good tap rolls the omelette on by a tenth and a miss adds nothing. Of the 13 taps 3
        // are early, so the 10 good ones bring the time to exactly 1 at the end.
        EXPECT_NEAR(roll->now().time, good / 10.0f, 1e-4f);

        // An early tap comes at once, without waiting for the marker, so its flight is not
        // measured. In the table a miss at 18 makes the next flight 30, and a miss at 6 makes it
        // 18; one good tap then brings back the quicker flight.
        if (!tap.isEarly) {
            int flight = 0;
            for (; !marker->IsWait(); ++flight) cook.frames();
            EXPECT_NEAR(flight, tap.flight, 2);
            ++good;
        }
        cook.tap(omelette());
        EXPECT_EQ(cook.step(), tap.isEarly ? Game::c_iProc_WaitTonTonTimingEnd : Game::c_iProc_WaitTonTonEnd);
    }

    // The three misses cost only time, and the grade is still GOOD.
    EXPECT_EQ(cook.waitForGrade(3.2f), GOOD);
    EXPECT_EQ(roll->now().time, 1);
    EXPECT_NE(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
}
