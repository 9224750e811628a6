/*
 * Reads the cookbook into one list that lives for the whole run, and answers questions about
 * recipes, their steps and the places of their items. Reading goes down from the list to the
 * recipe, the step and the single field; a faulty value is reported and replaced, so that each
 * recipe read has the same number of rows. The lookups build on each other: a recipe is found by
 * its value, its rows are taken as a span that may be empty, and the other questions walk that
 * span.
 */
#include "game/gameflow/Table/zefaRecipeTbl.hpp"

#include "engine/content/Files.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"

#include <charconv>
#include <span>

// ---- Reading the cookbook. A fault is told with its line, and the rest is read all the same.

namespace {
// Also the upper limit of "enters", so it has to agree with the last TIM value of RECIPE_IN_DEF.
constexpr int STEPS = 6;

// The game has to be set by hand: a fresh RECIPE_TBL has MAX there, which does not close a recipe.
RECIPE_TBL closingRow()
{
    RECIPE_TBL row;
    row.m_eGameNo = GAME_NO_DEF::NONE;
    return row;
}

// For a field that must be there. A missing one is reported here and gives an empty node, so
// callers can read on without a null check and need not report it again.
const Yaml& field(const Yaml& record, const char* key)
{
    // Static, because a reference to it is returned and has to outlive the call.
    static const Yaml nothing;
    const Yaml* const value = record.find(key);
    if (!value && record.file) tell(record, key, "is missing");
    return value ? *value : nothing;
}

// The whole text must be a number in range: "12a", "+5" or a number too large for an int is
// refused, and the least value is taken in its place.
int number(const Yaml& record, const char* key, int least, int most)
{
    const Yaml&       value  = field(record, key);
    const char* const end    = value.text.data() + value.text.size();
    int               number = 0;
    const auto        read   = std::from_chars(value.text.data(), end, number);
    if (read.ec == std::errc() && read.ptr == end && number >= least && number <= most) return number;
    // A missing field has already been reported by field(), so only a value that is there but
    // wrong is told here.
    if (value.what != Yaml::NOTHING)
        tell(value, key, fmt::format("wants a whole number from {} to {}, found {}", least, most, value.found()));
    return least;
}

// Counts on from TIM00: "enters" 3 gives TIM03, and 0 gives TIM00.
RECIPE_IN_DEF timing(const Yaml& item) { return RECIPE_IN_DEF(int(RECIPE_IN_DEF::TIM00) + number(item, "enters", 0, STEPS)); }

RECIPE_LC_MG_DEF place(const Yaml& item)
{
    const Yaml& value = field(item, "at");
    if (const auto place = memberNamed<RECIPE_LC_MG_DEF>(value.text)) return *place;
    if (value.what != Yaml::NOTHING) tell(value, "at", "wants a place in the kitchen, found " + value.found());
    return RECIPE_LC_MG_DEF::IN_LCNN;
}

// Turns one step of the cookbook into a row. The food is asked for with field(), so its absence is
// reported; the tool is optional and is looked up with find(), in silence.
RECIPE_TBL readStep(const Yaml& step)
{
    // The least number is 1, since 0 would find the empty first row of the game table.
    const GAME_FUNC_TBL* const game = zefaGameFunc::GetGameFuncTbl(number(step, "game", 1, 999));
    if (!game) tell(step, "game", "no mini-game has this number");

    RECIPE_TBL row;
    row.m_eGameNo     = game ? game->m_eGameNo : GAME_NO_DEF::NONE;
    row.m_sGameParaNo = number(step, "variant", 0, 99);
    row.m_cCombiPri   = number(step, "priority", 1, 4);

    if (const Yaml& food = field(step, "food"); food.what != Yaml::NOTHING) {
        row.m_strItem_MG = field(food, "model").text;
        row.m_eItemIn_MG = timing(food);
        row.m_eItemLc_MG = place(food);
    }

    // The place of the tool stays NONE as well, and that is what CheckToolLoc goes by.
    row.m_strItem_Tool = "null";
    if (const Yaml* const tool = step.find("tool")) {
        row.m_strItem_Tool = field(*tool, "model").text;
        row.m_eItemIn_Tool = timing(*tool);
        row.m_eItemLc_Tool = place(*tool);
    }
    return row;
}

RECIPE_TBL_INFO readRecipe(const Yaml& recipe)
{
    RECIPE_TBL_INFO info;
    info.m_eRecipeNo = Chg_RecipeNo::GetRecipeEnumNo(number(recipe, "number", 1, 999));
    if (info.m_eRecipeNo == RECIPE_NO_DEF::NONE) tell(recipe, "number", "RECIPE_NO_DEF has no recipe with this number");

    const std::vector<Yaml>& steps = field(recipe, "steps").items;
    if (steps.size() != STEPS) tell(recipe, "steps", fmt::format("wants {} of them, found {}", STEPS, steps.size()));
    for (const Yaml& step : steps) info.m_clsRecipeTbl_Array.push_back(readStep(step));
    // Brings the recipe to six rows whatever was written: with four steps, two closing rows are
    // added; with eight, the last two are dropped. The seventh row below then closes a full recipe
    // too.
    info.m_clsRecipeTbl_Array.resize(STEPS, closingRow());
    info.m_clsRecipeTbl_Array.push_back(closingRow());
    return info;
}

// Builds the list with its fixed entries around the recipes. COMBI must stay last, because
// Get_RecipeMax counts the entries before it by taking one off the size.
List<RECIPE_TBL_INFO> readRecipeList()
{
    const RECIPE_TBL_INFO none{RECIPE_NO_DEF::NONE, {closingRow()}};
    // Its six rows exist from the start, so a merge can overwrite them without the list growing.
    RECIPE_TBL_INFO       combi{RECIPE_NO_DEF::COMBI, List<RECIPE_TBL>(STEPS)};
    combi.m_clsRecipeTbl_Array.push_back(closingRow());

    List<RECIPE_TBL_INFO> list{none};
    for (const Yaml& recipe : field(fileAt("cookbook/recipes"), "recipes").items) list.push_back(readRecipe(recipe));
    if (list.size() == 1) ktDebug::Error("cookbook/recipes.yaml has no recipes");
    list.push_back(none);
    list.push_back(combi);
    return list;
}
}

// ---- Recipes

List<RECIPE_TBL_INFO>& zefaRecipeTbl::GetRecipeInfoTbl()
{
    // Read once, at the first call. Pointers to entries and rows are handed out from here, so
    // nothing may add to or remove from these lists afterwards.
    static List<RECIPE_TBL_INFO> s_clsRecipeTbl_Array = readRecipeList();
    return s_clsRecipeTbl_Array;
}

RECIPE_TBL_INFO* zefaRecipeTbl::GetRecipeInfoTbl(RECIPE_NO_DEF eRecipeNo)
{
    for (RECIPE_TBL_INFO& info : GetRecipeInfoTbl())
        if (info.m_eRecipeNo == eRecipeNo) return &info;
    return nullptr;
}

// For walking the list by index. With five entries, 0 to 4 give an entry, 5 gives null as the end
// of the walk, and 6 or -1 is an error that gives the first entry.
RECIPE_TBL_INFO* zefaRecipeTbl::GetRecipeInfoTbl_Index(int iTblNo)
{
    List<RECIPE_TBL_INFO>& list  = GetRecipeInfoTbl();
    const int              slots = int(list.size()) + 1;    // the last one is empty: a walk ends there
    if (iTblNo >= 0 && iTblNo < slots) return iTblNo == slots - 1 ? nullptr : &list[iTblNo];
    ktDebug::Error("テーブルをオーバーしています！ {} [ {} ]", iTblNo, slots);
    return &list[0];
}

int zefaRecipeTbl::Get_RecipeMax() { return int(GetRecipeInfoTbl().size()) - 1; }

// ---- Steps

List<RECIPE_TBL>* zefaRecipeTbl::GetRecipeTbl(RECIPE_NO_DEF eRecipeNo)
{
    RECIPE_TBL_INFO* const info = GetRecipeInfoTbl(eRecipeNo);
    return info ? &info->m_clsRecipeTbl_Array : nullptr;
}

// An unknown recipe gives an empty span, so loops over it simply do not run.
static std::span<RECIPE_TBL> rowsOf(RECIPE_NO_DEF eRecipeNo)
{
    List<RECIPE_TBL>* const rows = zefaRecipeTbl::GetRecipeTbl(eRecipeNo);
    return rows ? std::span<RECIPE_TBL>(*rows) : std::span<RECIPE_TBL>();
}

RECIPE_TBL* zefaRecipeTbl::GetRecipeTbl(RECIPE_NO_DEF eRecipeNo, int iIndex)
{
    const std::span<RECIPE_TBL> rows = rowsOf(eRecipeNo);
    return iIndex >= 0 && iIndex < int(rows.size()) ? &rows[iIndex] : nullptr;
}

// Seven rows give 6. For COMBI this is the room it has, not the number of steps filled in. NONE
// has only its closing row, so it gives 0 and an error message.
int zefaRecipeTbl::Get_GameMax(RECIPE_NO_DEF eRecipeNo)
{
    const int count = std::max(int(rowsOf(eRecipeNo).size()) - 1, 0);
    if (count == 0) ktDebug::Error("GameMax{}", count);
    return count;
}

// Both game and variant must match; if a step occurs twice, the first one counts.
int zefaRecipeTbl::GetGameNoToIndex(RECIPE_NO_DEF eRecipeNo, GAME_NO_DEF eGameNo, int sGameParaNo)
{
    const std::span<RECIPE_TBL> rows = rowsOf(eRecipeNo);
    for (int index = 0; index < int(rows.size()); ++index)
        if (rows[index].m_eGameNo == eGameNo && rows[index].m_sGameParaNo == sGameParaNo) return index;
    return -1;
}

RECIPE_TBL* zefaRecipeTbl::GetGameNoToTbl(RECIPE_NO_DEF eRecipeNo, GAME_NO_DEF eGameNo, int sGameParaNo)
{
    // An index of -1 for a step that is not there becomes null in GetRecipeTbl.
    return GetRecipeTbl(eRecipeNo, GetGameNoToIndex(eRecipeNo, eGameNo, sGameParaNo));
}

// ---- Places in the kitchen

RECIPE_LC_MG_DEF zefaRecipeTbl::Get_LocatorNo(RECIPE_NO_DEF eRecipeNo, std::string_view strName)
{
    // Cuts the name at the first bracket, so "Pan(Clone)" is looked up as "Pan". Without a bracket
    // the whole name is kept.
    return get_LocatorNo(eRecipeNo, strName.substr(0, strName.find('(')));
}

// Rows are searched in order, and within a row the tool before the food. An item used in several
// steps gives the place of its first match.
RECIPE_LC_MG_DEF zefaRecipeTbl::get_LocatorNo(RECIPE_NO_DEF eRecipeNo, std::string_view strName)
{
    for (const RECIPE_TBL& row : rowsOf(eRecipeNo)) {
        if (row.m_strItem_Tool == strName) return row.m_eItemLc_Tool;
        if (row.m_strItem_MG == strName) return row.m_eItemLc_MG;
    }
    return RECIPE_LC_MG_DEF::NONE;
}

int zefaRecipeTbl::CheckToolLoc(const List<RECIPE_TBL>& clsRecipeTbl_Array, const RECIPE_TBL& clsRecipeTbl_Base, int iIndex, bool bChkName)
{
    if (clsRecipeTbl_Base.m_eItemLc_Tool == RECIPE_LC_MG_DEF::NONE) return -2;
    for (int index = 0; index < int(clsRecipeTbl_Array.size()); ++index) {
        const RECIPE_TBL& row = clsRecipeTbl_Array[index];
        if (row.m_eGameNo == GAME_NO_DEF::NONE) break;
        if (index == iIndex || row.m_eItemLc_Tool != clsRecipeTbl_Base.m_eItemLc_Tool) continue;
        // Suppose the base row has a pan at TOOL_LC01, and there row 0 has the same pan and row 4
        // a bowl. Without bChkName the answer is 0; with it the shared pan is passed over and the
        // answer is 4.
        if (!bChkName || row.m_strItem_Tool != clsRecipeTbl_Base.m_strItem_Tool) return index;
    }
    return -1;
}

// ---- The merged recipe

void zefaRecipeTbl::ClearRecipeTbl_Combie()
{
    // Only game and priority are reset. Names and places of the last merge stay in the rows, so
    // the game has to be checked before they are read.
    for (RECIPE_TBL& row : rowsOf(RECIPE_NO_DEF::COMBI)) {
        row.m_eGameNo   = GAME_NO_DEF::NONE;
        row.m_cCombiPri = 0;
    }
}

// Replaces a whole row that must already exist; it does not append. In COMBI, index 6 is the
// closing row and has to stay as it is.
void zefaRecipeTbl::CopyRecipeTbl(List<RECIPE_TBL>& clsRecipeTbl_Array, int iIndex, const RECIPE_TBL& clsRecipeTbl)
{
    clsRecipeTbl_Array[iIndex] = clsRecipeTbl;
}
