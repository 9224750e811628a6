// The colours that the kitchen's tools can have. The player chooses a slot; textures are named by the slot's colour number.
#pragma once
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"
#include <array>

struct ToolColorInfoTbl {
    std::array<int, 8> m_iHaveColors;

    int GetColor(int idx) const { return m_iHaveColors.at(idx); }
};

struct ToolColorTbl {
    static constexpr int c_iHaveColorMax = 8;

    static int GetColorNumberFromIndex(eTOOL_CHG_COLOR_DEF e, int idx);    // -1: no such tool or slot

    // The player's choice, in the save record. A stored slot that does not exist counts as 0.
    static void SetTool_Col(eTOOL_CHG_COLOR_DEF eType, int iColNo);
    static int  GetTool_Col(eTOOL_CHG_COLOR_DEF eType);

    static void SetToolColorFullOpen();
};
