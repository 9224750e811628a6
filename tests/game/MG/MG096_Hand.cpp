#include "tests/game/MG/MG096_Hand.hpp"
#include "game/MG/MG096/MG096_Ajitsuke.hpp"

void tapWantedShaker(Player& player)
{
    const auto game = findComponent<MG096_Ajitsuke>();
    if (player.waitUpTo(5, [&] { return game->isWaitingForPlayer(); })) player.tap(Spot(game->GetBin(true)) + vec2(0, 60));
    player.frames(2);
}
