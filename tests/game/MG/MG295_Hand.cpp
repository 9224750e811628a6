#include "tests/game/MG/MG295_Hand.hpp"
#include "game/MG/MG295/MG295_Main.hpp"

// A swipe, and then the knife until the table stands still.
void coatCake(Player& player)
{
    const auto game = findComponent<MG295_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(Spot::inWorld({-3, 3, 15}));
    player.moveBy({200, 0});
    player.lift();
    player.touch(Spot::inWorld({0, 8, 10}));
    player.waitUpTo(6, [&] { return std::abs(game->GetRollSpeed()) < 0.5f; });
    player.lift();
}
