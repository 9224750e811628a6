/*
 * Turns the game's present wish into one gesture on its spot, so repeated calls play the whole
 * game.
 */
#include "tests/game/MG/MG337_Hand.hpp"
#include "game/MG/MG337/MG337_BurnGyouza.hpp"

void fryDumplings(Player& player)
{
    constexpr float UP = 90, DOWN = 270, DOWN_LEFT = 225;

    const auto        game = findComponent<MG337_BurnGyouza>();
    const Ref<Object> spot = game->GetSpot();
    switch (game->GetWish()) {
    case MG337_BurnGyouza::Wish::TAP: return player.tap(spot);
    case MG337_BurnGyouza::Wish::POUR: return player.swipe(spot, DOWN_LEFT);
    case MG337_BurnGyouza::Wish::COVER: return player.swipe(spot, DOWN);
    // The swipe follows even if the ten seconds run out first.
    case MG337_BurnGyouza::Wish::LIFT: player.waitUpTo(10, [&] { return game->IsDone(); }); return player.swipe(spot, UP);
    // A frame has to pass here, or a loop around this function would never let the game move on.
    case MG337_BurnGyouza::Wish::NOTHING: return player.frames(1);
    }
}
