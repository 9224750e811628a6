#include "game/MG/MG146/MG146_Main.hpp"
#include "tests/game/MG/MG146_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG146_StretchPizza";

TEST(DoughSpinning, isFair) { expectFairGame(SCENE, 0, spinDough); }

TEST(DoughSpinning, whoNeverLetsGoSeesItLeaveThroughTheCeiling)
{
    Cook cook(SCENE, 0);
    cook.strip("away", 0.4f);
    cook.waitForPlay();
    const Spot dough(cook.game<MG146_Main>()->m_cmpLinkedPizza);
    cook.circleUntil(
        "the flight", [&] { return !cook.game<MG146_Main>()->isWaitingForPlayer(); }, dough, 130);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO);
}
