/*
 * Keeps the recipes in one constant table and hands out a row by variant number; within a row,
 * pours and splatOfPour hold indexes into that row's containers and splats, and looks has one
 * entry more than pours because it also covers the blender before the first pour.
 */
#include "game/MG/MG024/MG024_Tbl.hpp"

// The variant indexes the table unchecked, so it must lie between 0 and LAST_VARIANT. The table is
// static, so the returned reference stays valid. For example, pour 3 of variant 4 takes BUTTER
// from containers[3], leads from look 3 to look 4, and splashes with B02.
const MG024_Tbl& MG024_Tbl::of(int variant)
{
    using enum BICHA_TYPE_;

    static constexpr std::string_view BROTH = "ingred_in_03_00_Dashi", BUTTER = "ingred_in_95_00_MeltButter",
                                      FLOUR = "ingred_in_67_00_Hakurikiko", GINGER = "ingred_in_48_00_BeniShouga",
                                      MAIZE = "ingred_in_46_00_Cornmeal", MILK = "ingred_in_06_00_Milk",
                                      MERINGUE = "ingred_in_96_00_Melenge", SUGAR = "ingred_in_04_00_Sugar",
                                      WATER = "ingred_in_02_00_Water";

    // clang-format off
    static const MG024_Tbl TBL[] = {
        // containers                            pours               looks                  splats           of each pour        time
        {{FLOUR, MILK, SUGAR, BUTTER, MERINGUE}, {0, 1, 2, 0, 3, 4}, {1, 2, 3, 3, 3, 3, 4}, {B01, B02},      {0, 1, 1, 1, 1, 1}, 2580},
        {{WATER},                                {0, 0, 0, 0, 0},    {0, 1, 1, 1, 1, 2},    {B06, B24},      {0, 1, 1, 1, 1},    2160},
        {{SUGAR},                                {0, 0, 0, 0, 0},    {1, 1, 1, 1, 1, 2},    {B24},           {0, 0, 0, 0, 0},    2160},
        {{BUTTER, SUGAR, MILK},                  {0, 1, 2, 2, 2},    {1, 1, 2, 3, 4, 5},    {B02},           {0, 0, 0, 0, 0},    2220},
        {{SUGAR, MILK, FLOUR, BUTTER},           {0, 1, 2, 3},       {1, 1, 2, 3, 4},       {B01, B02},      {0, 0, 1, 1},       1860},
        {{FLOUR, GINGER, BROTH},                 {0, 0, 1, 2, 2},    {1, 2, 2, 3, 3, 4},    {B01, B02, B00}, {0, 1, 1, 2, 2},    2280},
        {{MILK, MAIZE, FLOUR},                   {0, 0, 1, 1, 2},    {1, 2, 2, 3, 3, 4},    {B01, B02},      {0, 1, 1, 1, 1},    2220},
    };
    // clang-format on

    return TBL[variant];
}
