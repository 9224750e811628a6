#include "tests/game/MG/MG334_Hand.hpp"
#include "game/MG/MG334/MG334_SoakingTare.hpp"

// Pulls it up as soon as all is covered.
void dipSkewers(Player& player)
{
    constexpr float UP = 90;

    const auto game = findComponent<MG334_SoakingTare>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.waitUpTo(10, [&] { return game->IsCoated() || !game->isWaitingForPlayer(); });
    if (game->isWaitingForPlayer()) player.swipe(game->GetHand(), UP);
}
