#include "game/Common/tool/ToolColorTbl.hpp"

#include "game/gameflow/GameSecret_Item.hpp"

void ToolColorTbl::SetToolColorFullOpen()
{
    for (int type = 0; type < int(eTOOL_CHG_COLOR_DEF::MAX); ++type) {
        const auto tool = eTOOL_CHG_COLOR_DEF(type);
        while (GameSecret_Item::GetItem_ToolColorMax(tool) != GameSecret_Item::SECRET_ITEM_END) GameSecret_Item::SetItem_ToolColor(tool);
    }
}
