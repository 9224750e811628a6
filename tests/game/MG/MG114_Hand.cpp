#include "tests/game/MG/MG114_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG114/MG114_Main.hpp"

// Pushes the table, and then looks out for a free place that arrives below the piece.
void topCakes(Player& player)
{
    const auto game = findComponent<MG114_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);
    if (const auto grip = findComponent<MG_Grip>()) {
        player.touch(grip);
        player.moveBy({180, 0});
        return player.lift();
    }
    bool wasThere = true;
    player.waitUpTo(10, [&] { return game->isFreeBelow() > std::exchange(wasThere, game->isFreeBelow()); });
    player.tap(game->GetIngred());
}
