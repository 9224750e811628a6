#include "game/MG/MG374/MG374_TimingCooking.hpp"
#include "tests/game/MG/MG374_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG374_TimingCooking";

class TimingCooking : public testing::TestWithParam<int> {};

}

TEST_P(TimingCooking, isFair) { expectFairGame(SCENE, GetParam(), cookInTime); }

TEST_P(TimingCooking, anAnimalLeavesUnhurtAndCountsNothing)
{
    Cook cook(SCENE, GetParam());
    cook.strip("animal");
    cook.waitForPlay();
    const auto game = cook.game<MG374_TimingCooking>();
    while (!game->isWaitingForPlayer() || !game->IsPest()) cookInTime(cook);

    const int before = MG_Count::getMgCntNow();
    useTool(cook);
    cook.wait(0.3f);
    EXPECT_FALSE(game->isWaitingForPlayer());
    cook.waitFor("the next one", [&] { return game->isWaitingForPlayer(); });
    EXPECT_EQ(MG_Count::getMgCntNow(), before);
}

INSTANTIATE_TEST_SUITE_P(Variants, TimingCooking, testing::Range(0, 4));
