#include "game/MG/MG139/MG139_Main.hpp"
#include "tests/game/MG/MG139_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG139_BakeCrepe";

TEST(CrepeBaking, isFair) { expectFairGame(SCENE, 0, bakeCrepe); }
TEST(CrepeBaking, galetteIsFair) { expectFairGame(SCENE, 1, bakeCrepe); }

static void letItBurnAt(MG139_Main::eWish wish, int variant)
{
    Cook cook(SCENE, variant);
    cook.strip("burnt");
    cook.waitForPlay();
    const auto game = cook.game<MG139_Main>();
    while (game->wish() != wish) bakeCrepe(cook);
    cook.waitFor("smoke", [&] { return game->HasScorched(); });
    cook.waitFor("new batter", [&] { return game->wish() == MG139_Main::POUR; });
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
    EXPECT_EQ(cook.play(bakeCrepe), MINIGAMESCORE::GOOD);
}

TEST(CrepeBaking, aCrepeThatWaitsTooLongIsBurntAndBeginsAnew) { letItBurnAt(MG139_Main::SERVE, 0); }
TEST(CrepeBaking, aGaletteThatWaitsTooLongLosesItsStages) { letItBurnAt(MG139_Main::FILL, 1); }
