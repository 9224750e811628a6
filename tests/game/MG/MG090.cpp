#include "game/MG/MG090/MG090_Ingred.hpp"
#include "game/MG/MG090/MG090_Main.hpp"
#include "tests/game/MG/MG090_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Game = MG090_Main;

constexpr const char* SCENE = "MG090_BurnPanCake";

Ref<MG090_Ingred> pancake() { return findComponent<MG090_Ingred>(); }

struct PancakeCook : Cook {
    explicit PancakeCook(int variant = 0) : Cook(SCENE, variant) { waitForPlay(); }

    int  step() const { return game<Game>()->GetProc(); }
    void waitForStep(int wanted)
    {
        waitFor(fmt::format("step {}", wanted), [&] { return step() == wanted; });
    }

    // The step that follows when the plate is sent so many seconds after it left the pan.
    int toss(float platesStart)
    {
        constexpr float TOO_LATE = 2;

        swipe(ringOf("toss arrow"), 90);
        waitFor("the toss", [] { return pancake()->IsJump(); });
        if (platesStart < TOO_LATE) {
            wait(platesStart);
            tap("catch icon(Clone)");
        }
        waitFor("its end", [&] { return step() != Game::c_iProc_IngredJumping; });
        return step();
    }
};

}

TEST(MG090_BurnPanCake, isFair) { expectFairGame(SCENE, 0, flipPancakes); }
TEST(MG090_BurnPanCake, isFairWithEggs) { expectFairGame(SCENE, 1, flipPancakes); }

TEST(MG090_BurnPanCake, thePlateCatchesOnTheWayDownOnly)
{
    // clang-format off
    struct { const char* plate; float seconds; int step; bool turnsOver; } cases[] = {
        {"stays away",       9,    Game::c_iProc_WaitInput,               true},
        {"is in the way",    0,    Game::c_iProc_WaitInput,               false},
        {"catches, too raw", 0.7f, Game::c_iProc_FailNoBurnWaitDirection, true},
        {"hits its edge",    1.3f, Game::c_iProc_FailAwayWaitDirection,   true},
    };
    // clang-format on

    PancakeCook cook;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.plate);
        cook.waitForStep(Game::c_iProc_WaitInput);
        cook.waitFor("catch icon(Clone)");
        const int side = pancake()->GetMode();
        EXPECT_EQ(cook.toss(c.seconds), c.step);
        EXPECT_EQ(pancake()->GetMode() != side, c.turnsOver);
        EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    }
}

TEST(MG090_BurnPanCake, anEggIsLostWhenThePlateIsInItsWay) { EXPECT_EQ(PancakeCook(1).toss(0), Game::c_iProc_FailAwayWaitDirection); }

TEST(MG090_BurnPanCake, whatIsLeftInThePanBurnsAndAnotherOneIsPoured)
{
    PancakeCook cook;
    const auto  burnt = pancake();
    cook.waitForStep(Game::c_iProc_ScorchWaitDirection);
    cook.waitForStep(Game::c_iProc_WaitInput);
    EXPECT_FALSE(burnt);
    EXPECT_FALSE(cook.game<Game>()->IsSideBurnOk());
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
}
