// How the colours of the kitchen's tools open: the first with a new record, the others one by one as quests' rewards.
#pragma once
#include "game/gameflow/Table/GameSecret_ItemTbl.hpp"

#include <span>

struct GameSecret_Item {
    static constexpr int SECRET_ITEM_END = -1;

    static void MakeSaveBuff();
    static void InitSecretItem();

    static void SetItem_ToolColor(eTOOL_CHG_COLOR_DEF eTool);       // opens its next colour
    static int  GetItem_ToolColorMax(eTOOL_CHG_COLOR_DEF eTool);    // so many are open; SECRET_ITEM_END: all
    static bool IsItem_ToolColor(eTOOL_CHG_COLOR_DEF eTool, int iColor);

    static std::span<const GAME_SECRET_ITEM_TBL> getItemTbl() { return GameSecret_ItemTbl::s_clsGameScretItem_Array; }
    static int                                   getItemMax(SECRET_ITEM_CATEGORY eCategory, eTOOL_CHG_COLOR_DEF eTool);
};
