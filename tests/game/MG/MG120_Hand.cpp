#include "tests/game/MG/MG120_Hand.hpp"
#include "game/MG/MG120/MG120_koneru.hpp"

// Up and down on the dough, as a hand rubs; down when it hangs in the air.
void kneadDough(Player& player)
{
    const auto game = findComponent<MG120_koneru>();
    if (!game->isWaitingForPlayer()) return player.frames(1);
    if (game->isLifted()) return player.swipe(game->dough(), 270);

    player.touch(game->dough());
    player.moveBy({0, 110});
    if (player.waitUpTo(1, [&] { return game->isWaitingForPlayer(); })) player.moveBy({0, -110});
    player.lift();
}
