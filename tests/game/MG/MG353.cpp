/*
 * Tests the milk bottle game by flicking its toothpick at chosen speeds and angles. BottleCook
 * starts the play and offers the flick, the current step and a wait for a given step. The tests
 * compare that step with the game's own constants, right after a flick and again once the game
 * waits for input.
 */
#include "game/MG/MG353/MG353_Cap.hpp"
#include "game/MG/MG353/MG353_Ingred.hpp"
#include "game/MG/MG353/MG353_Main.hpp"
#include "game/MG/MG353/MG353_ToothPick.hpp"
#include "tests/game/MG/MG353_Hand.hpp"
#include "tests/player/GentleHand.hpp"

namespace {

using Game = MG353_Main;

constexpr const char* SCENE = "MG353_OpenMilkBottle";
// RIGHT is the right speed, not a direction: it lies between one that is too slow and one that is
// too fast.
constexpr float       SLOW = 400, RIGHT = 2000, FAST = 9000;    // pixels a second

struct BottleCook : Cook {
    explicit BottleCook(int variant = 0) : Cook(SCENE, variant) { waitForPlay(); }

    int  step() const { return game<Game>()->GetProc(); }
    void waitForStep(int wanted)
    {
        waitFor(fmt::format("step {}", wanted), [&] { return step() == wanted; });
    }
    void flick(float speed, float angle = -45)
    {
        swipe("tool_toothpick_00(Clone)", angle, speed);
        // Two frames let the game take in the swipe, so that step() already shows its verdict.
        frames(2);
    }
};

}

TEST(MG353_OpenMilkBottle, isFair) { expectFairGame(SCENE, 0, openMilkBottles); }
TEST(MG353_OpenMilkBottle, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 0, openMilkBottles); }

TEST(MG353_OpenMilkBottle, judgesAFlickByItsSpeedAndDirection)
{
    // clang-format off
    struct { const char* flick; float speed, angle; int step, marks; bool tears, takesTheBottle; } cases[] = {
        {"upwards",  RIGHT, 135, Game::c_iProc_WaitInput, 0, false, false},
        {"too slow", SLOW,  -45, Game::c_iProc_WaitSlow,  0, false, false},
        {"too fast", FAST,  -45, Game::c_iProc_WaitFast,  0, true,  true},
        {"right",    RIGHT, -45, Game::c_iProc_WaitGood,  1, false, true},
    };
    // clang-format on

    BottleCook cook;
    // One cook plays all the cases, so marks is a running total and the order matters: it stays 0
    // until the right flick makes it 1.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.flick);
        // Looked up anew for each flick, because a flick that takes the bottle also ends its cap,
        // and the old Ref then tests as false.
        const auto cap = findComponent<MG353_Cap>();

        cook.flick(c.speed, c.angle);
        EXPECT_EQ(cook.step(), c.step);
        EXPECT_EQ(cap->m_objLinkedCap_Broken->active(), c.tears);

        cook.waitForStep(Game::c_iProc_WaitInput);
        EXPECT_EQ(MG_Count::getMgCntNow(), c.marks);
        EXPECT_EQ(!cap, c.takesTheBottle);
        // The toothpick has to be back in its first pose, or the next flick would start from
        // another angle.
        EXPECT_EQ(vec3(findComponent<MG353_ToothPick>()->object->angles), Game::c_vec3Rot_ToothPick);
    }
}

TEST(MG353_OpenMilkBottle, playsAnUnknownVariantLikeTheFirstAndKeepsAllFiveBottles)
{
    BottleCook cook(2);
    EXPECT_EQ(cook.play(openMilkBottles), MINIGAMESCORE::GOOD);
    EXPECT_EQ(cook.step(), 99);
    EXPECT_EQ(findComponents<MG353_Ingred>().size(), 5);
}

TEST(MG353_OpenMilkBottle, letsAShiverOutlastTheTime)
{
    BottleCook cook;
    cook.flick(SLOW);
    // Leaves one second while the shiver is still running, so the limit ends within the 1.5
    // seconds waited and the game is not over yet.
    TimeSystem::setLimit(1);
    cook.wait(1.5f);
    EXPECT_TRUE(TimeSystem::isLimitEnd());
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(0.7f), MINIGAMESCORE::BAD_ZERO);
}
