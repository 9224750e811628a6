#include "tests/game/MG/MG112_Hand.hpp"
#include "game/MG/MG112/MG112_DrainPut.hpp"

// Tips the bowl, and sets it up again when the line is near.
void fillCup(Player& player)
{
    const auto game = findComponent<MG112_DrainPut>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(game->GetBowl());
    player.moveAround(Spot::inWorld(game->p_ItemRoll->worldPosition()), 150, 0.25f);
    player.waitUpTo(4, [&] { return game->GetWaterNumAll() > 2.6f; });
    player.lift();
    player.wait(0.6f);
}
