/*
 * Taps the dough at chosen moments and compares the count, after a fairness run by the shared
 * hand.
 */
#include "game/MG/MG246/MG246_Main.hpp"
#include "tests/game/MG/MG246_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG246_FormDough";

TEST(BowPinching, isFair) { expectFairGame(SCENE, 0, pinchBow); }

TEST(BowPinching, besideTheMiddleItFluttersOff)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG246_Main>();
    // The bad tap comes first, so the count has to be still 0 after it and 1 after the good one.
    for (const bool isGood : {false, true}) {
        cook.waitFor("the next square", [&] { return game->isWaitingForPlayer(); });
        cook.waitFor("the hand", [&] { return isGood ? std::abs(game->CheckWidth()) < 1 : !game->isOverMiddle(); });
        cook.tap(game->GetIngred());
        cook.wait(0.5f);
        EXPECT_EQ(MG_Count::getMgCntNow(), isGood ? 1 : 0);
    }
    cook.wait(1);
}
