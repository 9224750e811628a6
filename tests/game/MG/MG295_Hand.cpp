#include "tests/game/MG/MG295_Hand.hpp"
#include "game/MG/MG295/MG295_Main.hpp"

// A swipe, and then the knife until all the side has one more coat or the table stands still.
void coatCake(Player& player)
{
    const auto game = findComponent<MG295_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(Spot::inWorld({-3, 3, 15}));
    player.moveBy({200, 0});
    player.lift();
    player.touch(Spot::inWorld({0, 8, 10}));
    const int wanted = game->GetPaintAll() + game->c_iIngredMax;
    player.waitUpTo(6, [&] { return game->GetPaintAll() >= wanted || !game->IsRoll(); });
    player.lift();
}
