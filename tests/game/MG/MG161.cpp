#include "game/MG/MG161/MG161_Ajituke.hpp"
#include "game/MG/MG161/MG161_Ajituke_Item.hpp"
#include "tests/game/MG/MG161_Hand.hpp"
#include "tests/player/Cook.hpp"

#include <algorithm>

static constexpr const char* SCENE = "MG161_Ajituke";

TEST(TapToSeason, codIsFair) { expectFairGame(SCENE, 0, tapShakers); }
TEST(TapToSeason, chickenIsFair) { expectFairGame(SCENE, 1, tapShakers); }

TEST(TapToSeason, aTapOnABareShadowDrivesAllShakersAway)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap", 0.2f);
    cook.waitForPlay();
    const auto game = cook.game<MG161_Ajituke>();
    cook.waitFor("a shaker", [&] { return bool(game->standing()); });
    const auto missed = std::ranges::find_if(game->p_ItemData, &MG161_Ajituke_Item::isAway);
    cook.tap((*missed)->object->need("label"));
    EXPECT_FALSE(game->standing());
    EXPECT_FALSE(game->isWaitingForPlayer());
    cook.waitFor(
        "the next shaker", [&] { return bool(game->standing()); }, 3);
}
