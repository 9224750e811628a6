/*
 * Holds what differs between the cooking variants: the pot, the tool and its circle, and what is
 * tipped in and when. A lookup gives one row by variant, and a function handed to a static
 * AskedFor lists the template paths of all the rows, so a name entered in the table is asked for
 * without further code.
 */
#include "game/MG/MG020/MG020_Tbl.hpp"
#include "engine/content/Check.hpp"
#include "game/core/Folders.hpp"

// clang-format off
static constexpr MG020_Row ROWS[] = {
    // tool: height
    //       radius  pot                tool                item                      what goes in, and when
    {7,    6.5f,   "tool_nabe_00_00", "tool_otama_00_03", "MENU_GameSelect_nabe00", {    // _RAMEN
        {"ingred_in_11_00_Shoyu",        0},
        {"ingred_in_29_00_Olive",        0.15f},
        {"ingred_in_03_00_Dashi",        0.3f},
        {"ingred_in_26_00_Oyster",       0.45f},
        {"ingred_tool_bin_000_Sio",      0.6f},
        {"ingred_tool_bin_001_Kosho",    0.75f}}},
    {4.2f, 6.5f,   "tool_nabe_00_00", "tool_k_hera_01",   "MENU_GameSelect_nabe00", {    // _APPLE
        {"ingred_in_24_00_Lemon",        0.25f},
        {"ingred_in_04_00_Sugar",        0.5f},
        {"ingred_tool_bin_005_Shinamon", 0.75f}}},
    {4.2f, 4.5f,   "tool_nabe_04",    "tool_k_hera_01",   "MENU_GameSelect_nabe04", {}},  // _CHOCO
    {4.2f, 6.5f,   "tool_nabe_00_00", "tool_k_hera_01",   "MENU_GameSelect_nabe00", {    // _LASAGNA
        {"ingred_tool_bin_03_tomato",    0},
        {"ingred_in_12_00_Laurier",      0.15f},
        {"ingred_tool_bin_000_Sio",      0.3f},
        {"ingred_tool_bin_001_Kosho",    0.45f},
        {"ingred_in_84_00_Oregano",      0.6f},
        {"ingred_in_59_00_Konsome",      0.75f}}},
    {4.2f, 6.5f,   "tool_nabe_00_00", "tool_k_hera_01",   "MENU_GameSelect_nabe00", {    // _ICE_CREAM
        {"ingred_in_07_00_Egg",          0},
        {"ingred_in_04_00_Sugar",        0.25f},
        {"ingred_in_06_00_Milk",         0.5f},
        {"ingred_tool_bin_006_Vanilla",  0.75f}}},
};
// clang-format on

static const AskedFor s_asked(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (const MG020_Row& row : ROWS) {
        for (const char* tool : {row.pot, row.tool}) paths.push_back(_Felmoch_Folder::COM_TOOL_PROP + tool);
        // Goes by putCount, so the unused places, whose name is null, never reach the path.
        for (int put = 0; put < row.putCount(); ++put) paths.push_back(_Orlundi_Folder::PUT_INGRED + row.puts[put].name);
    }
    return paths;
});

int MG020_Row::putCount() const
{
    // Counts the places that have a name: 3 for _APPLE, 0 for _CHOCO. Callers take this as the end
    // of the list, so the named puts must stand first, without a gap between them.
    return int(std::ranges::count_if(puts, [](const Put& put) { return put.name != nullptr; }));
}

// The variant is the plain index, unchecked: the rows must keep the order of _MG020_PARA_DEF.
const MG020_Row& MG020_Tbl::row(int variant) { return ROWS[variant]; }
