/*
 * Rolls the dough 60 up, 60 below the start and back, ending where it was touched.
 */
#include "tests/game/MG/MG177_Hand.hpp"
#include "game/MG/MG177/MG177_HandNobasu.hpp"

void pullDough(Player& player)
{
    const auto game = findComponent<MG177_HandNobasu>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(game->dough());
    for (const float way : {60.f, -120.f, 120.f, -60.f}) player.moveBy({0, way});
    player.lift();
}
