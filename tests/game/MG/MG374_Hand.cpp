/*
 * Makes the gesture that the current data asks for, a tap or a swipe along its stroke; cookInTime
 * does so only for food.
 */
#include "tests/game/MG/MG374_Hand.hpp"
#include "game/MG/MG374/MG374_TimingCooking.hpp"
#include "game/MG/MG374/MG374_TimingCooking_Ingred.hpp"

void useTool(Player& player)
{
    const auto data = findComponent<MG374_TimingCooking>()->GetGameData();
    if (data->isTap()) player.tap(data->p_CommandObj);
    else player.swipe(data->p_CommandObj, data->strokeRot());
}

void cookInTime(Player& player)
{
    const auto game = findComponent<MG374_TimingCooking>();
    if (!game->isWaitingForPlayer() || game->IsPest()) return player.frames(1);

    useTool(player);
    // Gives the game time to react before the next call asks again whether it is waiting.
    player.frames(5);
}
