#include "game/MG/MG102/MG102_Main.hpp"
#include "tests/game/MG/MG102_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG102_TakeScales";

TEST(Scaling, isFair) { expectFairGame(SCENE, 0, scrapeScales); }

TEST(Scaling, oneCleanSideIsNotEnough)
{
    Cook cook(SCENE, 0);
    cook.strip("half");
    cook.waitForPlay();
    const auto game = cook.game<MG102_Main>();
    while (!game->isWaitingForTurn()) scrapeScales(cook);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD);
}
