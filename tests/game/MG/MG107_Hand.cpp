#include "tests/game/MG/MG107_Hand.hpp"
#include "game/MG/MG107/MG107_JamInsert.hpp"

void tapMatchingJam(Player& player)
{
    const auto game = findComponent<MG107_JamInsert>();
    if (game->isWaitingForPlayer()) player.tap(game->GetBin(game->GetAnsNo()));
    player.frames(2);
}
