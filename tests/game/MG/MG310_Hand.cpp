/*
 * Swipes the slicer when the game waits and what lies ready is no pest, or else passes one frame.
 */
#include "tests/game/MG/MG310_Hand.hpp"
#include "game/Common/tool/tool_wagiri_Base.hpp"
#include "game/MG/MG310/MG310_Wagiri.hpp"

void cutOrange(Player& player)
{
    const auto game = findComponent<MG310_Wagiri>();
    if (!game->isWaitingForPlayer() || !game->CheckWait() || game->IsPest()) return player.frames(1);

    player.swipe(game->p_ToolObj->GetCutObj(), 270);
    player.frames(5);
}
