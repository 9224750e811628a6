#include "game/MG/MG109/MG109_MakeGyouza.hpp"
#include "tests/game/MG/MG109_Hand.hpp"
#include "tests/player/Cook.hpp"
#include <cmath>

namespace {

constexpr const char* SCENE     = "MG109_MakeGyouza";
constexpr int         DUMPLINGS = 0, PIES = 1;

}

TEST(MG109_MakeGyouza, isFairWithDumplings) { expectFairGame(SCENE, DUMPLINGS, makeDumplings); }
TEST(MG109_MakeGyouza, isFairWithPies) { expectFairGame(SCENE, PIES, makeDumplings); }

TEST(MG109_MakeGyouza, whatIsLetGoIsUndone)
{
    using enum MG109_MakeGyouza::Wish;

    Cook cook(SCENE, DUMPLINGS);
    cook.strip("slips", 0.25f);
    cook.waitForPlay();
    const auto game  = cook.game<MG109_MakeGyouza>();
    const auto reach = [&](MG109_MakeGyouza::Wish wish) {
        while (game->GetWish() != wish) makeDumplings(cook);
        cook.wait(0.5f);
    };

    reach(WATER);
    cook.picture("water");
    cook.touch(Spot(game->GetSpot()) + vec2(-150, 0));
    cook.moveBy({60, 60}, 300);
    cook.moveBy({200, 0}, 300);
    cook.lift();
    cook.wait(0.5f);
    EXPECT_EQ(game->GetWish(), WATER) << "the finger has left the rim";

    const auto rim = [&](float angle) {
        const vec3 way{std::cos(glm::radians(angle)), 0, std::sin(glm::radians(angle))};
        return Spot::inWorld(game->GetSpot()->worldPosition() + game->R_WATER * way);
    };
    cook.trace({rim(0), rim(30), rim(60), rim(85)}, 300);
    cook.wait(0.5f);
    EXPECT_EQ(game->GetWish(), WATER) << "it went round the near side";

    reach(FOLD);
    cook.stroke(game->GetSpot(), 90, 70, 300);
    cook.wait(0.5f);
    EXPECT_EQ(game->GetWish(), FOLD);

    reach(PUSH);
    const Ref<Object> pleat = game->GetSpot();
    cook.hold(pleat, 0.2f);
    cook.wait(0.5f);
    EXPECT_EQ(game->GetSpot(), pleat) << "it opens again";
    cook.touch(Spot(pleat) + vec2(0, -150));
    cook.moveTo(pleat);
    cook.wait(0.5f);
    cook.lift();
    EXPECT_EQ(game->GetSpot(), pleat) << "a press begins on it";
    cook.hold(pleat, 0.5f);
    cook.wait(0.1f);
    EXPECT_NE(game->GetSpot(), pleat);
    while (MG_Count::getMgCntNow() < 1) makeDumplings(cook);
    cook.wait(1);
}

TEST(MG109_MakeGyouza, aFingerThatRestsOnTheSkinMayGoToItsEdgeAndFoldIt)
{
    Cook cook(SCENE, DUMPLINGS);
    cook.waitForPlay();
    const auto game = cook.game<MG109_MakeGyouza>();
    while (game->GetWish() != MG109_MakeGyouza::Wish::FOLD) makeDumplings(cook);

    const Spot edge = game->GetSpot();
    cook.trace({edge + vec2(140, 90), edge + vec2(0, -20), edge + vec2(0, 150)});
    cook.frames(2);
    EXPECT_NE(game->GetWish(), MG109_MakeGyouza::Wish::FOLD);
}
