/*
 * Holds the knife down for one cut while the guiding arrow is there and not out, and otherwise
 * lets a frame pass.
 */
#include "tests/game/MG/MG510_Hand.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_hotyo_00.hpp"

void pressOnLeg(Player& player)
{
    const Ref<MG_Line> arrow = findComponent<MG_Line>();
    if (!arrow || arrow->getLineStatus() == INST_OUT) player.frames(1);
    else player.hold(findComponent<tool_hotyo_00>()->Get_Locater(eTOOL_HOTYO_00_LOCATER::CENTER), 0.6f);
}
