#include "tests/game/MG/MG126_Hand.hpp"
#include "game/MG/MG126/MG126_Maku.hpp"

void rollSponge(Player& player)
{
    const auto game = findComponent<MG126_Maku>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.swipe(game->sheet(), 90);
}
