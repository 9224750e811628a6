/*
 * Winds 4.1 turns clockwise round the food, or passes a frame while CheckRoll is false.
 */
#include "tests/game/MG/MG297_Hand.hpp"
#include "game/MG/MG297/MG297_Softcream.hpp"

void windCream(Player& player)
{
    constexpr float RADIUS = 120, TURNS = 4.1f;

    const auto game = findComponent<MG297_Softcream>();
    if (!game->CheckRoll()) return player.frames(1);

    player.circle(game->GetFoodObj(), RADIUS, -TURNS);
}
