#include "tests/game/MG/MG080_Hand.hpp"
#include "game/MG/MG080/MG080_DropModel.hpp"

void flickMould(Player& player, float speed)
{
    const auto game = findComponent<MG080_DropModel>();
    if (game->isWaitingForPlayer()) player.swipe(game->GetMould(), 293, speed);
    player.frames(3);
}
