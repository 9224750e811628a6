#include "tests/game/MG/MG171_Hand.hpp"
#include "game/MG/MG171/MG171_Main.hpp"

// Shakes the basket up and down, and tips it over the bowl.
void shakeNoodles(Player& player)
{
    const auto game = findComponent<MG171_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);
    if (!game->IsSwing()) return player.swipe(game->GetFood(), 180, 0, 220);

    player.touch(game->GetFood());
    for (int i = 0; i < 8 && game->IsSwing(); ++i) {
        player.moveBy({0, -150});
        player.moveBy({0, 150});
    }
    player.lift();
}
