/*
 * Keeps one count of open colours for each tool in the save data. Colours open in order, so the
 * count is also the index of the next one. The list must have its entries from MakeSaveBuff() or a
 * loaded record before the other methods index it.
 */
#include "game/gameflow/GameSecret_Item.hpp"

#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaSaveData.hpp"

static constexpr int TOOLS = int(eTOOL_CHG_COLOR_DEF::MAX);

static List<uint8_t>& openColours() { return zefaSaveData::getZefaSAVEdata().m_strSecretItemData.m_ucTool_OpneColorCnt; }

void GameSecret_Item::MakeSaveBuff() { openColours().assign(TOOLS, 0); }

// Adds one to each count, so it belongs after MakeSaveBuff(); on a used record it would open a
// further colour.
void GameSecret_Item::InitSecretItem()
{
    for (int tool = 0; tool < TOOLS; ++tool) SetItem_ToolColor(eTOOL_CHG_COLOR_DEF(tool));
}

void GameSecret_Item::SetItem_ToolColor(eTOOL_CHG_COLOR_DEF eTool)
{
    uint8_t& count = openColours()[int(eTool)];
    if (count < getItemMax(SECRET_ITEM_CATEGORY::TOOL, eTool)) ++count;
    else ktDebug::Warning("GameSecret_Item:取得できません。{}:{}", nameOf(eTool), int(count));
}

int GameSecret_Item::GetItem_ToolColorMax(eTOOL_CHG_COLOR_DEF eTool)
{
    const int count = openColours()[int(eTool)];
    return count < getItemMax(SECRET_ITEM_CATEGORY::TOOL, eTool) ? count : SECRET_ITEM_END;
}

// A count of 2 means that colours 0 and 1 are open.
bool GameSecret_Item::IsItem_ToolColor(eTOOL_CHG_COLOR_DEF eTool, int iColor) { return iColor < openColours()[int(eTool)]; }

int GameSecret_Item::getItemMax(SECRET_ITEM_CATEGORY eCategory, eTOOL_CHG_COLOR_DEF eTool)
{
    for (const GAME_SECRET_ITEM_TBL& row : getItemTbl())
        if (row.m_eItemCategory == eCategory && row.m_iItemType == int(eTool)) return row.m_iGetMax;
    return 0;
}
