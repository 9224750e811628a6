#include "game/MG/MG090/MG090_Ingred.hpp"
#include "game/MG/MG090/MG090_Main.hpp"
#include "tests/game/MG/MG090_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

using Game = MG090_Main;

constexpr const char* SCENE = "MG090_BurnPanCake";

struct PancakeCook : Cook {
    PancakeCook() : Cook(SCENE) { waitForPlay(); }

    int  step() const { return game<Game>()->GetProc(); }
    void waitForStep(int wanted)
    {
        waitFor(fmt::format("step {}", wanted), [&] { return step() == wanted; });
    }
};

Ref<MG090_Ingred> pancake() { return findComponent<MG090_Ingred>(); }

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
        cook.swipe(ringOf("toss arrow"), 90);
        cook.waitFor("the toss", [] { return pancake()->IsJump(); });
        if (c.seconds < 2) {
            cook.wait(c.seconds);
            cook.tap("catch icon(Clone)");
        }
        cook.waitFor("its end", [&] { return cook.step() != Game::c_iProc_IngredJumping; });
        EXPECT_EQ(cook.step(), c.step);
        EXPECT_EQ(pancake()->GetMode() != side, c.turnsOver);
        EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    }
}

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
