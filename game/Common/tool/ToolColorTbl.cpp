/*
 * Translates between a tool, the slot chosen for it and the colour number in its texture's name.
 * The choice is saved as a slot and becomes a number only through the table, whose rows follow the
 * order of eTOOL_CHG_COLOR_DEF.
 */
#include "game/Common/tool/ToolColorTbl.hpp"

#include "game/core/ktDebug.hpp"
#include "game/core/ktSaveData.hpp"
#include "game/gameflow/GameSecret_Item.hpp"
#include "game/gameflow/zefaSaveData.hpp"

// clang-format off
static constexpr ToolColorInfoTbl s_clsToolColorInfoTbls[] = {
    // the colour numbers of slots 0 to 7
    {{1, 0, 2, 3, 4, 5, 9, 7}},    // _FRYPAN
    {{0, 1, 2, 3, 4, 5, 9, 7}},    // _NABE
    {{0, 1, 2, 3, 4, 5, 8, 7}},    // _HOUCHOU
    {{1, 2, 3, 4, 5, 6, 7, 0}},    // _MANAITA
    {{3, 1, 2, 4, 5, 7, 9, 6}},    // _BOWL
    {{4, 1, 2, 3, 5, 7, 8, 6}},    // _MAT
};
// clang-format on

static bool isColourable(eTOOL_CHG_COLOR_DEF type) { return int(type) >= 0 && type < eTOOL_CHG_COLOR_DEF::MAX; }
static bool isSlot(int slot) { return slot >= 0 && slot < ToolColorTbl::c_iHaveColorMax; }

// Callers check isColourable() first, for the type is used as an index here.
static int8_t& savedSlot(eTOOL_CHG_COLOR_DEF type)
{
    List<int8_t>& slots = zefaSaveData::getZefaSAVEdata().m_strUseItemInfo.m_usItemTool;
    slots.resize(size_t(eTOOL_CHG_COLOR_DEF::MAX));    // a tool may be shown before the record is filled
    return slots[int(type)];
}

int ToolColorTbl::GetColorNumberFromIndex(eTOOL_CHG_COLOR_DEF e, int idx)
{
    // Slot 0 of the frying pan gives 1, and slot 6 of the bowl gives 9.
    if (isColourable(e) && isSlot(idx)) return s_clsToolColorInfoTbls[int(e)].GetColor(idx);

    ktDebug::Warning(isColourable(e) ? "idx is Over!!!" : "e is Over!!!");
    return -1;
}

void ToolColorTbl::SetTool_Col(eTOOL_CHG_COLOR_DEF eType, int iColNo)
{
    // The slot is stored unchecked; GetTool_Col() sorts out a bad one when it reads.
    if (isColourable(eType)) savedSlot(eType) = int8_t(iColNo);
    else ktDebug::Report("not ToolType : {}", nameOf(eType));
}

int ToolColorTbl::GetTool_Col(eTOOL_CHG_COLOR_DEF eType)
{
    if (isColourable(eType)) return isSlot(savedSlot(eType)) ? savedSlot(eType) : 0;

    // MAX stands for a tool without a choice of colour, so it gets 0 without a report.
    if (eType != eTOOL_CHG_COLOR_DEF::MAX) ktDebug::Report("not ToolType : {}", nameOf(eType));
    return 0;
}

void ToolColorTbl::SetToolColorFullOpen()
{
    // Unlocks one colour after another until the item code answers that none is left for this
    // tool.
    for (int type = 0; type < int(eTOOL_CHG_COLOR_DEF::MAX); ++type) {
        const auto tool = eTOOL_CHG_COLOR_DEF(type);
        while (GameSecret_Item::GetItem_ToolColorMax(tool) != GameSecret_Item::SECRET_ITEM_END) GameSecret_Item::SetItem_ToolColor(tool);
    }
}
