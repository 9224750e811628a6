#include "tests/game/MG/MG025_Hand.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_hotyo_01.hpp"
#include "game/MG/MG025/scr025_Hotyo.hpp"

// Where it was when one made up one's mind: at the end it flies away.
void tapKnife(Player& player)
{
    const Ref<Object> blade = tool_hotyo_01::Get_Locater(findComponent<scr025_Hotyo>()->object).front();
    if (findComponent<MG_Line>()->getLineStatus() == INST_OUT) player.frames(1);
    else player.tap(Spot::inWorld(blade->worldPosition()));
}
