/*
 * Lowers the basket into the oil and lifts it early, in time or never, then checks the state and
 * the grade. The state moves on with the time in the oil, and OK comes before GOOD.
 */
#include "game/MG/MG311/MG311_CornDog.hpp"
#include "tests/game/MG/MG311_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG311_CornDog";
static constexpr float       UP = 90, DOWN = 270;

class DippingIntoOil : public testing::TestWithParam<int> {};

TEST_P(DippingIntoOil, isFair) { expectFairGame(SCENE, GetParam(), fryGolden); }

INSTANTIATE_TEST_SUITE_P(Foods, DippingIntoOil, testing::Values(0, 1));

// GoogleTest doesn't let plain tests share a suite with the fixture of TEST_P, hence another suite
// name.
TEST(DippingIntoOil_Food, goesBackWhenItIsLiftedTooEarly)
{
    Cook cook(SCENE);
    cook.strip("early");
    cook.waitForPlay();
    const auto game = cook.game<MG311_CornDog>();
    cook.swipe(game->p_FryerKagoObj, DOWN);
    cook.wait(1.5f);
    cook.swipe(game->p_FryerKagoObj, UP);
    cook.waitFor("the hint", [&] { return !game->isWaitingForPlayer(); });
    // The cook doesn't swipe down again: after the hint the food goes back into the oil by itself
    // and starts from PRE_BURN.
    cook.waitFor("the second bath", [&] { return game->isFrying(); });
    EXPECT_EQ(game->state(), MG311_CornDog::PRE_BURN);

    cook.waitFor(
        "it to be fried", [&] { return game->state() == MG311_CornDog::OK; }, 2.5f);
    cook.swipe(game->p_FryerKagoObj, UP);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::NORMAL) << "not golden yet";
}

TEST(DippingIntoOil_Food, burnsWhenItIsForgotten)
{
    Cook cook(SCENE, 1);
    cook.strip("forgotten");
    cook.waitForPlay();
    cook.swipe(cook.game<MG311_CornDog>()->p_FryerKagoObj, DOWN);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO);
    EXPECT_EQ(cook.game<MG311_CornDog>()->state(), MG311_CornDog::KOGE);
}
