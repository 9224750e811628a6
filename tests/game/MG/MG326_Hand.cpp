/*
 * Draws one stroke of 300 to the left past the cone while the game waits.
 */
#include "tests/game/MG/MG326_Hand.hpp"
#include "game/MG/MG326/MG326_Main.hpp"

void windDough(Player& player)
{
    const auto game = findComponent<MG326_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(Spot(game->cone()) + vec2(150, 40));
    player.moveBy({-300, 0});
    player.lift();
}
