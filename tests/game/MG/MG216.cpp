#include "game/MG/MG216/MG216_Main.hpp"
#include "tests/game/MG/MG216_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG216_PutInKama";

TEST(StoneOven, isFair) { expectFairGame(SCENE, 0, bakePizza); }

TEST(StoneOven, bakesAnewWhatIsFetchedTooEarlyAndBurnsWhatIsForgotten)
{
    Cook cook(SCENE, 0);
    cook.strip("forgotten", 0.4f);
    cook.waitForPlay();
    const auto game   = cook.game<MG216_Main>();
    const auto pizza  = game->GetIngred();
    const auto stroke = [&](float y) {
        cook.touch(pizza);
        cook.moveBy({0, y});
        cook.lift();
        cook.waitFor("the paddle to be back", [&] { return game->isWaitingForPlayer(); });
    };
    cook.wait(1);
    stroke(-130);
    stroke(130);
    EXPECT_EQ(game->GetIngred(), pizza);
    EXPECT_TRUE(pizza->IsRaw());
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);

    cook.waitFor("it to burn", [&] { return pizza->IsScorched(); });
    cook.waitFor("the next one", [&] { return game->IsMoving(); });
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
}
