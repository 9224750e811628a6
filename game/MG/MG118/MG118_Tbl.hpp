// How the shelves are filled when the door opens.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eMG118_TOOLS_DEF, _00_MILK, _01_TOMATO, _02_BIN, _03_CAN, _04_TAP_ORANGE, _05_TAP_BLUE, _06_JUICE, _MAX)

struct InitPositionInfo {
    eMG118_TOOLS_DEF e;
    float            x;     // from the left end of the shelf
    bool             up;    // on the upper one
};

struct MG118_Tbl {
    using Layout = List<InitPositionInfo>;

    static const List<Layout> InitPositionInfoTbls;      // the refrigerator
    static const List<Layout> InitPositionInfoTblsEx;    // the freezer
};
