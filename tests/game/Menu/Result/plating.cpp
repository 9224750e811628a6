/*
 * Checks how two dishes share a plate: which one lies below, which form each takes and whether the
 * pair makes a recipe of its own. tableOf builds a combination table from text, and plating asks
 * it for one pair and writes the answer as a short string. Further tests build dishes from a small
 * template and from a file that does not load, and the last one compares the game's own table with
 * the forms in the dishes' files.
 */
#include "engine/content/Files.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "tests/player/Player.hpp"

namespace {

using Combi  = Menu_RecipeFood_Combi;
using Recipe = RECIPE_NO_DEF;

// Release comes first because a second Load without it answers false, as the end of the first test
// shows. The text has to be in place before Load, and Make needs what Load has read.
COMBI_DATA* tableOf(const std::string& text)
{
    Combi::Release_CombiTableFile();
    addText("menu/book/Combi_RecipeData", text);
    Combi::Load_CombiTableFile();
    return Combi::Make_CombiTable();
}

// "below:form above:form verdict flags"
std::string plating(COMBI_DATA* table, int one, int other)
{
    // The table remembers the pair that was looked up last, and Get_CombiLoadData reads that one,
    // so the two calls belong together in this order.
    Combi::Get_CombiTable(table, Recipe(one), Recipe(other));
    const COMBI_LOAD_DATA load = Combi::Get_CombiLoadData(table);
    return fmt::format("{}:{} {}:{} {}{}{}{}{}{}", int(load.m_eRecipe_Down), load.m_iPatNo_Down, int(load.m_eRecipe_Up), load.m_iPatNo_Up,
                       int(load.m_eResult), load.m_bDown_Up ? " swapped" : "", load.m_bUseLocator ? " locator" : "",
                       load.m_bUp_Base00 ? " own form" : "", load.m_bSpecial ? " special" : "",
                       load.m_bHakken ? fmt::format(" is {}", int(load.m_eHakkenRecipeNo)) : "");
}

// A cell that cannot be used is no error: whatever is wrong with it, the pair gets form 0 for both
// dishes, verdict 3 and no flags.
TEST(Plating, readsEveryKindOfCellAndNothingBeyondTheTable)
{
    // Line n, counted from 1, holds cells of four characters for n with n+1, n+2 and so on. D121
    // is 1 with 2: form 1 for the smaller number, form 2 for the larger, verdict 1. U121 is 1 with
    // 4: the digits mean the same, but the larger number lies below, which gives 4:2 1:1.
    COMBI_DATA* const table = tableOf("D121E212U121V121W213SxyzD115\r\n\rH18xX122D1x2D1\n");
    // clang-format off
    const struct { const char* pair; int one, other; const char* plating; } cases[] = {
        {"side by side",        1, 2,  "1:1 2:2 1"},
        {"in either order",     3, 1,  "1:2 3:1 2 locator"},
        {"the higher below",    1, 4,  "4:2 1:1 1 swapped"},
        {"... with locator",    1, 5,  "5:2 1:1 1 swapped locator"},
        {"... in its own form", 1, 6,  "6:1 1:2 3 own form"},
        {"special",             1, 7,  "1:0 7:0 3 special"},
        {"a discovery",         3, 4,  "3:1 4:8 3 is 16"},
        {"a single recipe",     3, 0,  "3:0 0:0 3"},
        {"twice the same",      3, 3,  "3:0 0:0 3"},
        {"an unknown letter",   3, 5,  "3:0 5:0 3"},
        {"no digit",            3, 6,  "3:0 6:0 3"},
        {"no such verdict",     1, 8,  "1:0 8:0 3"},
        {"half a cell",         3, 7,  "3:0 7:0 3"},
        {"an empty line",       2, 3,  "2:0 3:0 3"},
        {"no line",             4, 87, "4:0 87:0 3"},
    };
    // clang-format on
    for (const auto& c : cases) EXPECT_EQ(plating(table, c.one, c.other), c.plating) << c.pair;

    EXPECT_EQ(table->m_listStringData.size(), 3u);
    EXPECT_FALSE(Combi::Load_CombiTableFile());
    EXPECT_FALSE(Combi::Make_CombiTable());
}

// A lower dish asked for form 3 shows Base_01, as there is no Base_3. An upper one finds Up_2 for
// 2, but falls back to Base_0 for the missing 1, and shows Base_0 as well when it keeps its own
// form.
TEST(Plating, fallsBackToTheFormsThatADishHas)
{
    auto player = Player::bare();
    addContent("trials/dish", R"(
Box: {size: [1, 1, 1]}
Menu_RecipeFood:
Base:    {}
Base_0:  {Re_food: {}, Re_tool: {}}
Base_01: {Re_food: {}, Re_tool: {}}
Up_2:    {Re_food: {}, Re_tool: {}})");
    // clang-format off
    const struct { bool isLower, keepsForm; int pattern; const char* shown; } cases[] = {
        {true,  false, 0, "Base_0"},
        {true,  false, 3, "Base_01"},
        {false, false, 0, "Base_01"},
        {false, false, 2, "Up_2"},
        {false, false, 1, "Base_0"},
        {false, true,  2, "Base_0"},
    };
    // clang-format on
    for (const auto& c : cases) {
        const auto dish = Menu_RecipeFood::Entry_RecipeFood({loadTemplate("trials/dish")}, {}, c.pattern, c.isLower, c.keepsForm);
        const auto food = dish->need<Menu_RecipeFood>();
        food->Set_RecipeFood();
        EXPECT_EQ(food->GetObj_Food()->parent()->name, c.shown);
        EXPECT_EQ(food->GetObj_Tool()->active(), c.isLower) << c.shown;
        EXPECT_EQ(std::ranges::count_if(dish->children(), [](const Ref<Object>& form) { return form->shown(); }), 1) << c.shown;
    }
}

TEST(Plating, goesOnWithoutADishThatDidNotLoad)
{
    auto                  player = Player::bare();
    // The locator is a place in the lower dish, and that is the dish which does not load here.
    const COMBI_LOAD_DATA load{.m_eRecipe_Down = Recipe::_061, .m_eRecipe_Up = Recipe::_003, .m_iPatNo_Up = 1, .m_bUseLocator = true};
    Combi::Files          lower, upper;
    Combi::Load_RecipeFood_Combi(load, lower, upper);
    const Ref<Combi> plate = Combi::Entry_RecipeFood_Combi(load, lower, upper, {});
    player.frames(2);

    plate->SetActive_Food(false);
    EXPECT_FALSE(plate->GetObj_Main());
    EXPECT_FALSE(Menu_RecipeFood::Entry_RecipeFood(lower, {}));
}

TEST(Plating, asksEveryDishOnlyForFormsThatItHas)
{
    Combi::Load_CombiTableFile();
    COMBI_DATA* const table = Combi::Make_CombiTable();
    const auto        form  = [](Recipe recipe, const std::string& name) {
        Combi::Files file;
        Menu_RecipeFood::Load_RecipeFood(recipe, file);
        const Ref<Object> found = file[0]->child(name);
        return found && found->need("Re_food")->getBelow<Renderer>() ? found : Ref<Object>();
    };

    // The table holds a pair once, under its smaller number, so the inner loop starts above the
    // outer one.
    for (int one = int(Recipe::_001); one <= int(Recipe::_059); ++one)
        for (int other = one + 1; other <= int(Recipe::_059); ++other) {
            SCOPED_TRACE(fmt::format("{} with {}", one, other));
            Combi::Get_CombiTable(table, Recipe(one), Recipe(other));
            ASSERT_NE(table->m_ePos, eCOMBI_POS::NONE);
            const COMBI_LOAD_DATA load = Combi::Get_CombiLoadData(table);
            // A discovery puts one new recipe in the place of both dishes, so their own forms are
            // not needed.
            if (load.m_bHakken) {
                ASSERT_TRUE(form(load.m_eHakkenRecipeNo, "Base_0"));
                continue;
            }
            // Looks for the exact name, since the fallback to another form would hide a wrong
            // number in the table.
            const Ref<Object> lower = form(load.m_eRecipe_Down, fmt::format("Base_{}", load.m_iPatNo_Down));
            ASSERT_TRUE(lower && lower->find("Re_tool") && (!load.m_bUseLocator || lower->find("Pos_Sub_01")));
            ASSERT_TRUE(form(load.m_eRecipe_Up, fmt::format("Up_{}", load.m_iPatNo_Up)));
        }
}

}
