/*
 * Waits for the right moment and strokes once, down to set the pizza in or up to fetch it.
 */
#include "tests/game/MG/MG216_Hand.hpp"
#include "game/MG/MG216/MG216_Main.hpp"

void bakePizza(Player& player)
{
    const auto game = findComponent<MG216_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    const auto pizza     = game->GetIngred();
    const bool isPutting = game->IsMoving();
    player.waitUpTo(12, [&] {
        return !game->isWaitingForPlayer() || (isPutting ? pizza->object->position.z < game->m_objPut->position.z + 8 : pizza->IsDone());
    });
    // The wait also ends when the game stops taking input, and then nothing is touched.
    if (!game->isWaitingForPlayer()) return;

    player.touch(pizza);
    player.moveBy({0, isPutting ? -130 : 130});
    player.lift();
}
