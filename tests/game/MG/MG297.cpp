/*
 * Circles round the food to wind cream, and follows the dabs, the count and the mishaps. Negative
 * turns go clockwise, the way that lays cream. CheckRoll tells whether winding is possible, so the
 * tests wait for it before they begin.
 */
#include "engine/content/Content.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG297/MG297_Softcream.hpp"
#include "tests/game/MG/MG297_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG297_Softcream";
constexpr int         CONES = 0, CUPCAKES = 1;
constexpr float       RADIUS = 120;

}

TEST(CreamSwirls, isFair) { expectFairGame(SCENE, CONES, windCream); }
TEST(CreamSwirls, onCupcakesIsFair) { expectFairGame(SCENE, CUPCAKES, windCream); }

TEST(CreamSwirls, aRestLetsTheCreamDropAndAWhirlTheBagFlyOff)
{
    for (const bool isFast : {false, true}) {
        Cook cook(SCENE, CONES);
        cook.strip(isFast ? "fast" : "slow");
        cook.waitForPlay();
        const auto game = cook.game<MG297_Softcream>();
        cook.waitFor("the bag", [&] { return game->CheckRoll(); });

        // The whirl needs a shorter circleSeconds. The slow case keeps the hand's own pace and
        // stops after 1.5 turns, well short of a full cone.
        if (isFast) cook.hand.circleSeconds = 0.15f;
        cook.circle(game->GetFoodObj(), RADIUS, isFast ? -3 : -1.5f);
        // This wait sees the mishap begin and the next one sees it end. Without this one the next
        // could pass at once, before anything had gone wrong.
        cook.waitFor(
            "the mishap", [&] { return !game->CheckRoll(); }, 2);
        cook.waitFor(
            "an empty cone", [&] { return game->CheckRoll(); }, 3);
        EXPECT_EQ(MG_Count::getMgCntNow(), 0);
        EXPECT_EQ(game->GetDabs(), 0);
    }
}

TEST(CreamSwirls, onlyClockwiseTurnsLayCreamAndTheyGoOnAfterALift)
{
    Cook cook(SCENE, CONES);
    cook.waitForPlay();
    const auto game = cook.game<MG297_Softcream>();
    cook.waitFor("the bag", [&] { return game->CheckRoll(); });

    cook.circle(game->GetFoodObj(), RADIUS, 1);
    // A touch by itself can lay one dab, so one is allowed even though the turn went the wrong
    // way.
    EXPECT_LE(game->GetDabs(), 1);
    // Four circles of 0.9 make 3.6 turns, which must not finish the cone. The fifth brings them to
    // 4.5, and then the tick has to come.
    for (int i = 0; i < 4; ++i) cook.circle(game->GetFoodObj(), RADIUS, -0.9f);
    cook.frames(3);
    EXPECT_EQ(findObject("Yaji02_3D(Clone)")->need<MG_Line>()->getLineStatus(), INST_IN);
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    cook.circle(game->GetFoodObj(), RADIUS, -0.9f);
    cook.waitFor(
        "the tick", [] { return MG_Count::getMgCntNow() == 1; }, 2);
}

TEST(CreamSwirls, aTurnMayHaveToBeginAtTheUpperRight)
{
    addContent("scenes/Window",
               "Frame: {like: MG/common/frame}\n"
               "Game: {like: MG/297/MG297_Softcream, Stage: {Game: {MG297_Softcream: {SOFTCREAM_START_COMMAND_CHECK_ANGLE_DIV: 60}}}}");
    Cook cook("Window");
    cook.waitForPlay();
    const auto game = cook.game<MG297_Softcream>();
    cook.waitFor("the bag", [&] { return game->CheckRoll(); });
    // The side that lays nothing comes first, as both touches are made in the same game and a dab
    // would still be counted at the second.
    for (const auto& [side, dabs] : {std::pair{-80, 0}, {80, 1}}) {
        // One number fills both coordinates, so 80 means {80, 80}, the upper right, and -80 the
        // corner opposite.
        cook.touch(Spot(game->GetFoodObj()) + vec2(side));
        cook.frames(3);
        EXPECT_EQ(game->GetDabs(), dabs) << side;
        cook.lift();
    }
}
