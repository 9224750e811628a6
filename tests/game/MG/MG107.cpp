#include "game/MG/MG107/MG107_JamInsert.hpp"
#include "tests/game/MG/MG107_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG107_JamInsert";

}

TEST(MatchingJam, isFair) { expectFairGame(SCENE, 0, tapMatchingJam); }

TEST(MatchingJam, theWrongColourCostsOnlyTime)
{
    Cook cook(SCENE);
    cook.strip("wrong");
    cook.waitForPlay();
    const auto game   = cook.game<MG107_JamInsert>();
    const int  wanted = game->GetAnsNo();
    cook.tap(game->GetBin((wanted + 1) % 5));
    cook.frames(5);
    cook.waitFor("another try", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(game->GetAnsNo(), wanted);
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);

    tapMatchingJam(cook);
    cook.waitFor("the next shell", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
}
