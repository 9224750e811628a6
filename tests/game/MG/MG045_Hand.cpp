#include "tests/game/MG/MG045_Hand.hpp"
#include "game/MG/MG045/MG045_BowlAeru.hpp"

void flickBowl(Player& player)
{
    const auto game = findComponent<MG045_BowlAeru>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(Spot::inWorld(game->p_CommandObj->worldPosition()));
    player.moveBy({0, 130});
    player.lift();
}
