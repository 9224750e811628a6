#include "tests/game/MG/MG246_Hand.hpp"
#include "game/MG/MG246/MG246_Main.hpp"

// Looks out for the moment when the hand comes to the middle.
void pinchBow(Player& player)
{
    const auto game = findComponent<MG246_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    bool wasThere = true;
    player.waitUpTo(10, [&] { return game->isOverMiddle() > std::exchange(wasThere, game->isOverMiddle()); });
    player.tap(game->GetIngred());
}
