#include "game/MG/MG114/MG114_Main.hpp"
#include "tests/game/MG/MG114_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG114_AutoEggMaker";

TEST(CakeTopping, isFair) { expectFairGame(SCENE, 0, topCakes); }

TEST(CakeTopping, cupcakesCanBeToppedOnHard) { expectSureHandExcels(SCENE, 1, topCakes); }

TEST(CakeTopping, onAFullPlaceItBouncesOff)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG114_Main>();
    while (game->GetPutIngredNum() < 1) topCakes(cook);
    cook.waitFor("the next piece", [&] { return game->isWaitingForPlayer(); });
    cook.waitFor("no free place", [&] { return !game->isFreeBelow(); });
    cook.tap(game->GetIngred());
    cook.wait(1.5f);
    EXPECT_EQ(game->GetPutIngredNum(), 1);
    EXPECT_TRUE(game->isWaitingForPlayer()) << "there is another one";
}
