#include "tests/game/MG/MG118_Hand.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/tool_reizou_00.hpp"
#include "game/MG/MG118/MG118_Main.hpp"
#include "game/MG/MG118/MG118_Tools.hpp"

void makeItFit(Player& player)
{
    const auto game = findComponent<MG118_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);
    if (game->IsPutEnable()) return player.drag(game->GetIngred(), game->GetIngred()->m_objPutIn);

    const auto move = game->GetShelves().helpfulMove(game->GetWidth());
    ASSERT_TRUE(move);
    const auto tool = game->GetTools()[move->thing];
    const vec3 to   = game->placeOf(move->to) + tool->object->need<Box>()->centre;
    player.drag(tool, Spot::inWorld(game->m_cmpTool_Reizou->object->toWorld(to)));
}
