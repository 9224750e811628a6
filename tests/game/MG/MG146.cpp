#include "game/MG/MG146/MG146_Main.hpp"
#include "tests/game/MG/MG146_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG146_StretchPizza";

TEST(DoughSpinning, isFair) { expectFairGame(SCENE, 0, spinDough); }

TEST(DoughSpinning, anArrowCheersEachFlickThatCounts)
{
    constexpr const char* FLICKED = "Yaji46_3D(Clone)";

    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG146_Main>();
    while (!game->isWaitingForPlayer() || !game->IsFlickTime()) spinDough(cook);
    EXPECT_FALSE(isArrowShown(FLICKED));
    spinDough(cook);
    EXPECT_TRUE(isArrowShown(FLICKED));
    cook.waitFor("the next one", [&] { return game->isWaitingForPlayer(); });
    EXPECT_FALSE(isArrowShown(FLICKED));
}

TEST(DoughSpinning, whoNeverLetsGoSeesItLeaveThroughTheCeiling)
{
    Cook cook(SCENE, 0);
    cook.strip("away", 0.4f);
    cook.waitForPlay();
    const auto game = cook.game<MG146_Main>();
    cook.circleUntil(
        "the hole in the ceiling", [&] { return game->m_objSky->active(); }, Spot(game->m_cmpLinkedPizza), 130, false, 15);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO);
}
