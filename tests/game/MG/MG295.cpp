/*
 * Turns the cake table with swipes and coats the cake by a touch that stays on it, then checks the
 * painted total, the leap and the arrows. Two world points serve throughout: {-3, 3, 15} on the
 * table, where swipes begin, and {0, 8, 10} on the cake.
 */
#include "game/MG/MG295/MG295_Main.hpp"
#include "tests/game/MG/MG295_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG295_SpreadCreamSide";

TEST(CakeCoating, isFair) { expectFairGame(SCENE, 0, coatCake); }

TEST(CakeCoating, whoTurnsItTooWildlyMakesItLeapAndLosesNoCream)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG295_Main>();
    coatCake(cook);
    const int coats = game->GetPaintAll();
    EXPECT_GT(coats, 10);
    // Stops as soon as the game no longer waits, which is the leap. If eight swipes don't bring it
    // about, the expectation after the loop fails.
    for (int swipe = 0; swipe < 8 && game->isWaitingForPlayer(); ++swipe) {
        cook.touch(Spot::inWorld({-3, 3, 15}));
        cook.moveBy({200, 0});
        cook.lift();
    }
    EXPECT_FALSE(game->isWaitingForPlayer());
    cook.waitFor("the landing", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(game->GetPaintAll(), coats);
    cook.wait(0.5f);
}

TEST(CakeCoating, eachTouchOnTheTableGivesRoomForOneMoreCoat)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG295_Main>();
    for (const int coats : {1, 2}) {
        coatCake(cook);
        cook.touch(Spot::inWorld({0, 8, 10}));
        // The touch lasts 2 s longer without a new swipe, and the total must still be one full
        // coat after the first round and two after the second.
        cook.wait(2);
        cook.lift();
        EXPECT_EQ(game->GetPaintAll(), coats * game->c_iIngredMax);
    }
}

TEST(CakeCoating, whoOnlyTapsTheTableOrTheCakeIsShownTheSwipeAgain)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    for (const vec3 place : {vec3(-3, 3, 15), vec3(0, 8, 10)}) {
        cook.tap(Spot::inWorld(place));
        cook.wait(0.2f);
        EXPECT_TRUE(isArrowShown("Yaji00_3D(Clone)"));
    }
}

TEST(CakeCoating, afterTheFirstSwipeTheFingerIsWantedOnTheCake)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    cook.swipe(Spot::inWorld({-3, 3, 15}), 0);
    cook.wait(2.5f);
    EXPECT_TRUE(isArrowShown("Yaji04_3D(Clone)"));
    EXPECT_FALSE(isArrowShown("Yaji00_3D(Clone)"));
}
