// The things that can be won, and how many of each.
#pragma once
#include "game/Common/tool/ToolColorTbl.hpp"

// Lists how many colours can be won for each kitchen tool. GameSecret_Item searches these rows by
// category and type, and takes a missing row as a limit of 0.
enum class SECRET_ITEM_CATEGORY { NONE, TOOL, MAX };

struct GAME_SECRET_ITEM_TBL {
    SECRET_ITEM_CATEGORY m_eItemCategory = SECRET_ITEM_CATEGORY::NONE;
    int                  m_iItemType     = 0;    // of a TOOL: its eTOOL_CHG_COLOR_DEF
    // The limit at which GameSecret_Item stops counting.
    int                  m_iGetMax       = 0;
};

struct GameSecret_ItemTbl {
    // The blank rows have the category NONE, so a search for a TOOL passes over them. A new tool
    // needs its own row, or none of its colours can open.
    static constexpr GAME_SECRET_ITEM_TBL s_clsGameScretItem_Array[] = {
        {},
        {SECRET_ITEM_CATEGORY::TOOL, int(eTOOL_CHG_COLOR_DEF::_FRYPAN), ToolColorTbl::c_iHaveColorMax},
        {SECRET_ITEM_CATEGORY::TOOL, int(eTOOL_CHG_COLOR_DEF::_NABE), ToolColorTbl::c_iHaveColorMax},
        {SECRET_ITEM_CATEGORY::TOOL, int(eTOOL_CHG_COLOR_DEF::_HOUCHOU), ToolColorTbl::c_iHaveColorMax},
        {SECRET_ITEM_CATEGORY::TOOL, int(eTOOL_CHG_COLOR_DEF::_MANAITA), ToolColorTbl::c_iHaveColorMax},
        {SECRET_ITEM_CATEGORY::TOOL, int(eTOOL_CHG_COLOR_DEF::_BOWL), ToolColorTbl::c_iHaveColorMax},
        {SECRET_ITEM_CATEGORY::TOOL, int(eTOOL_CHG_COLOR_DEF::_MAT), ToolColorTbl::c_iHaveColorMax},
        {},
    };
};
