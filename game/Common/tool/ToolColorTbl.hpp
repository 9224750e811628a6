// The colours that the kitchen's tools can have.
#pragma once
#include "game/Common/tool/eTOOL_CHG_COLOR_DEF.hpp"

struct ToolColorTbl {
    static constexpr int c_iHaveColorMax = 8;

    static void SetToolColorFullOpen();
};
