#include "game/MG/MG080/MG080_DropModel.hpp"
#include "tests/game/MG/MG080_Hand.hpp"
#include "tests/player/GentleHand.hpp"

namespace {

constexpr const char* SCENE = "MG080_DropModel";

}

TEST(Unmoulding, isFair)
{
    expectFairGame(SCENE, 0, [](Cook& cook) { flickMould(cook); });
}
TEST(Unmoulding, isEasyForAGentleHand)
{
    expectGentleHandDoesWell(SCENE, 0, [](Cook& cook) { flickMould(cook, 0); });
}

TEST(Unmoulding, onlyTheRightSpeedBringsThePuddingOutWhole)
{
    struct {
        const char* flick;
        float       speed;
        int         whole;
    } cases[] = {{"slow", 1200, 0}, {"too fast", 6500, 0}, {"far too fast", 9500, 0}, {"right", 3500, 1}};

    Cook cook(SCENE);
    cook.strip("speeds");
    cook.waitForPlay();
    for (const auto& c : cases) {
        const auto game = cook.game<MG080_DropModel>();
        cook.waitFor("the mould", [&] { return game->isWaitingForPlayer(); });
        flickMould(cook, c.speed);
        cook.waitFor("what becomes of it", [&] { return game->isWaitingForPlayer(); });
        EXPECT_EQ(MG_Count::getMgCntNow(), c.whole) << c.flick;
    }
}
