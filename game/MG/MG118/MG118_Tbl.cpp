/*
 * Holds the starting layouts, six for the refrigerator and two for the freezer, as plain data:
 * what stands there, how far from the left end, and on which shelf. These distances grow to the
 * right, while x of an MG118_Place grows to the left, so they must be turned round before the two
 * are compared. The same kind may stand several times in a layout.
 */
#include "game/MG/MG118/MG118_Tbl.hpp"

namespace {

using enum eMG118_TOOLS_DEF;

constexpr bool UP = true, DOWN = false;

}

// clang-format off
const List<MG118_Tbl::Layout> MG118_Tbl::InitPositionInfoTbls = {
    {
        {_00_MILK,        0, UP}, {_02_BIN,       10, UP}, {_06_JUICE,      20, UP}, {_04_TAP_ORANGE, 32.5f, UP},
        {_06_JUICE,       5, DOWN}, {_03_CAN,     15, DOWN}, {_01_TOMATO, 37.5f, DOWN},
    }, {
        {_03_CAN,        15, UP}, {_02_BIN,    27.5f, UP}, {_02_BIN,     37.5f, UP},
        {_04_TAP_ORANGE, 15, DOWN}, {_01_TOMATO,  30, DOWN}, {_00_MILK,   37.5f, DOWN},
    }, {
        {_03_CAN,        15, UP}, {_05_TAP_BLUE,  30, UP},
        {_01_TOMATO,   7.5f, DOWN}, {_02_BIN,     20, DOWN}, {_00_MILK,   27.5f, DOWN}, {_06_JUICE, 40, DOWN}, {_00_MILK, 32.5f, DOWN},
    }, {
        {_01_TOMATO,      5, UP}, {_00_MILK,   12.5f, UP}, {_05_TAP_BLUE, 27.5f, UP},
        {_06_JUICE,    7.5f, DOWN}, {_02_BIN,     20, DOWN}, {_03_CAN,       35, DOWN},
    }, {
        {_06_JUICE,    2.5f, UP}, {_04_TAP_ORANGE, 17.5f, UP}, {_02_BIN,     35, UP},
        {_01_TOMATO,     10, DOWN}, {_03_CAN,     20, DOWN}, {_01_TOMATO, 32.5f, DOWN},
    }, {
        {_02_BIN,      7.5f, UP}, {_02_BIN,    22.5f, UP}, {_01_TOMATO,      35, UP},
        {_06_JUICE,    2.5f, DOWN}, {_06_JUICE,   10, DOWN}, {_03_CAN,       20, DOWN}, {_00_MILK, 27.5f, DOWN}, {_00_MILK, 37.5f, DOWN},
    },
};

// Three things each: one shelf holds a single one at 17.5, the other holds two at 12.5 and 32.5.
const List<MG118_Tbl::Layout> MG118_Tbl::InitPositionInfoTblsEx = {
    {{_04_TAP_ORANGE, 17.5f, UP}, {_05_TAP_BLUE, 12.5f, DOWN}, {_04_TAP_ORANGE, 32.5f, DOWN}},
    {{_04_TAP_ORANGE, 17.5f, DOWN}, {_05_TAP_BLUE, 12.5f, UP}, {_05_TAP_BLUE, 32.5f, UP}},
};
// clang-format on
