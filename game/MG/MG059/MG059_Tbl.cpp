#include "game/MG/MG059/MG059_Tbl.hpp"

using enum eRES_MG_ICON;
using Name = MG_INGRED_DISP_TBL_NO_;

static constexpr bool DRY = false, LIQUID = true;

// clang-format off
static const MG059UseIngredInfo MG059UseIngredInfoTbl[MG059_Tbl::LAST_VARIANT + 1] = {
    // time, dish
    {900, false, {
        // file          grams, a tap  icon          name
        { 2, DRY,    100, 20,   iconMG059_02, Name::_0},      // cake flour
        { 1, DRY,     15,  3,   iconMG059_01, Name::_1},      // sugar
        {23, LIQUID, 100, 25,   iconMG059_23, Name::_2}}},    // milk
    {2820, true, {
        { 0, DRY,     15,  3,   iconMG059_00, Name::_6},      // salt
        { 4, LIQUID, 100, 25,   iconMG059_04, Name::_5},      // water
        { 5, DRY,    100, 20,   iconMG059_05, Name::_4},      // flour
        { 6, DRY,     50, 10,   iconMG059_06, Name::_3},      // cornflour
        { 7, DRY,     10,  2,   iconMG059_07, Name::_1},      // baking powder
        { 8, DRY,      8,  2,   iconMG059_08, Name::_2}}},    // pepper
    {900, false, {
        { 0, DRY,     15,  3,   iconMG059_00, Name::_0},      // salt
        { 8, DRY,      8,  2,   iconMG059_08, Name::_1},      // pepper
        {30, LIQUID,  12,  3,   iconMG059_30, Name::_2}}},    // sesame oil
    {900, false, {
        {23, LIQUID, 100, 25,   iconMG059_23, Name::_0},      // milk
        { 1, DRY,     15,  3,   iconMG059_01, Name::_1},      // fine sugar
        {23, LIQUID, 100, 25,   iconMG059_32, Name::_2}}},    // cream
    {1800, true, {
        { 4, LIQUID, 100, 25,   iconMG059_04, Name::_1},      // water
        {31, DRY,      8,  2,   iconMG059_31, Name::_2},      // saffron
        { 0, DRY,     15,  3,   iconMG059_00, Name::_3},      // salt
        { 8, DRY,      8,  2,   iconMG059_08, Name::_4}}},    // pepper
};
// clang-format on

const MG059UseIngredInfo& MG059_Tbl::GetMG059UseIngredInfo(int in_iVariant) { return MG059UseIngredInfoTbl[in_iVariant]; }
