#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG366/MG366_NoodleCut.hpp"
#include "tests/game/MG/MG366_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG366_NoodleCut";

TEST(NoodleCutting, isFair) { expectFairGame(SCENE, 0, chopNoodles); }

TEST(NoodleCutting, theKnifeHasToComeUpAgain)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG366_NoodleCut>();
    const auto at   = [&](const char* when, int noodles) {
        cook.wait(0.3f);
        EXPECT_EQ(game->GetPlayCnt(), noodles) << when;
    };
    cook.touch(findComponent<MG_Grip>());
    cook.moveBy({0, -30});
    at("half a stroke", 0);
    cook.moveBy({0, -150});
    at("a long one", 2);
    cook.moveBy({0, 15});
    cook.moveBy({0, -15});
    at("a tremble", 2);
    cook.moveBy({0, 80});
    cook.moveBy({0, -80});
    at("up and down", 4);
}
