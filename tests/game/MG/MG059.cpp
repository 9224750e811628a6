#include "game/MG/MG059/MG059_Main.hpp"
#include "tests/game/MG/MG059_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG059_HakatteIreru";

TEST(MG059_HakatteIreru, isFair) { expectFairGame(SCENE, 0, weighFood); }
TEST(MG059_HakatteIreru, isFairWithADish) { expectFairGame(SCENE, 1, weighFood); }

TEST(MG059_HakatteIreru, canBeWonWithEachFood)
{
    for (const int variant : {2, 3, 4}) expectSureHandExcels(SCENE, variant, weighFood);
}

TEST(MG059_HakatteIreru, oneTapTooManyIsThrownAwayAndWeighedAgain)
{
    using Game = MG059_Main;
    Cook cook(SCENE, 2);
    cook.waitForPlay();
    cook.strip("mishap", 0.25f);
    const auto game        = cook.game<Game>();
    const auto waitForStep = [&](int wanted) { cook.waitFor(fmt::format("step {}", wanted), [&] { return game->GetProc() == wanted; }); };
    const auto salt        = game->nowIngred();

    waitForStep(Game::c_iProc_WaitInputIcon);
    for (int tap = 1; tap <= salt.tapsWanted(); ++tap) {
        EXPECT_EQ(game->GetProc(), Game::c_iProc_WaitInputIcon) << "before tap " << tap;
        cook.tap("MG_Icon_01(Clone)");
        cook.frames(2);
    }
    EXPECT_EQ(game->GetProc(), Game::c_iProc_WaitInputIconAndSlide);

    cook.wait(1);
    cook.tap("MG_Icon_01(Clone)");
    waitForStep(Game::c_iProc_WaitFailureDirection);
    waitForStep(Game::c_iProc_WaitInputIcon);
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    EXPECT_EQ(game->nowIngred().m_eIcon, salt.m_eIcon);
}
