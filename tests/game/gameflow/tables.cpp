/*
 * Checks the game and recipe tables against the cookbook content and against each other, and pins
 * down what their lookups answer for unknown input. Rows are reached by number, by enum member or
 * by recipe and step, and the tests compare these routes. The tables are static: one test writes
 * rows into the combined recipe, and the last puts a faulty cookbook in place of the recipes.
 */
#include "engine/content/Files.hpp"
#include "game/gameflow/GameSecret.hpp"
#include "game/gameflow/Table/Chg_RecipeNo.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

#include <gtest/gtest.h>

using Recipe = RECIPE_NO_DEF;
using Game   = GAME_NO_DEF;
using Place  = RECIPE_LC_MG_DEF;

// Recipes are checked by enum value from 1 to this number; the table itself holds two rows more.
static constexpr int RECIPES = 46;

TEST(GameTable, eachGameIsFoundByMemberAndNumberAndPlaysInItsCookbookScene)
{
    std::string list;
    ASSERT_TRUE(readFile("cookbook/games.yaml", list));
    // The file is a bare list, so a key is put in front to make it a map from which the list can
    // be fetched.
    const Yaml cookbook = *parse("games", "games:\n" + list).find("games");
    ASSERT_EQ(cookbook.items.size(), 100u);
    for (const Yaml& game : cookbook.items) {
        const int                  number = std::stoi(game.find("game")->text);
        const GAME_FUNC_TBL* const row    = zefaGameFunc::GetGameFuncTbl(number);
        // Has to stop the test here, as the lines below read through the pointer.
        ASSERT_TRUE(row) << number;
        // The same row is expected, not an equal one: pointers are compared.
        EXPECT_EQ(zefaGameFunc::GetGameFuncTbl(row->m_eGameNo), row) << number;
        // For number 16 the member must be called _016 and the scene must start with MG016_.
        EXPECT_EQ(nameOf(row->m_eGameNo), fmt::format("_{:03}", number));
        EXPECT_EQ(row->m_strGameLevel, game.find("scene")->text);
        EXPECT_TRUE(row->m_strGameLevel.starts_with(fmt::format("MG{:03}_", number))) << number;
    }

    // Number 0 has a row of its own, marked NONE, while a number without a game, such as 14, gives
    // null. Callers have to tell the two apart.
    EXPECT_EQ(zefaGameFunc::GetGameFuncTbl(0)->m_eGameNo, Game::NONE);
    EXPECT_FALSE(zefaGameFunc::GetGameFuncTbl(14) || zefaGameFunc::GetGameFuncTbl(Game::MAX));
    EXPECT_EQ(zefaChallenge_Tbl::GetTblNo(Game::_093), 1);
    EXPECT_EQ(zefaChallenge_Tbl::GetTblNo(Game::_001), -1);
}

TEST(RecipeTable, everyRecipeKeepsTheRulesThatKitchenAndCombinationsRelyOn)
{
    ASSERT_EQ(zefaRecipeTbl::Get_RecipeMax(), RECIPES + 2);
    for (int value = 1; value <= RECIPES; ++value) {
        const auto recipe = Recipe(value);
        SCOPED_TRACE(nameOf(recipe));
        ASSERT_EQ(zefaRecipeTbl::GetRecipeInfoTbl_Index(value)->m_eRecipeNo, recipe);
        // A recipe's true number can differ from its enum value (16 becomes 18), so the way there
        // and back must end at the same recipe.
        EXPECT_EQ(Chg_RecipeNo::GetRecipeEnumNo(Chg_RecipeNo::GetRecipeTrueNo(recipe)), recipe);
        // The secret table is read by enum value without a search, so its order must match the
        // enum.
        EXPECT_EQ(GameSecret::getSecretTbl()[value].m_eRecipeNo, recipe);
        // Six steps are required before the loop below reads that many rows without testing for
        // null.
        ASSERT_EQ(zefaGameInfo::GetRecipeMGCnt(recipe), 6);

        std::vector<int> priorities;
        for (int step = 0; step < 6; ++step) {
            SCOPED_TRACE(step);
            const RECIPE_TBL& row = *zefaRecipeTbl::GetRecipeTbl(recipe, step);
            priorities.push_back(row.m_cCombiPri);

            const int number = zefaGameInfo::MG_GET_GAMENUM_TRUE(row.m_eGameNo);
            // Game number 12 with parameter 1 must give MENU_GameSelect_012_01.
            EXPECT_EQ(row.m_strItem_MG, fmt::format("MENU_GameSelect_{:03}_{:02}", number, row.m_sGameParaNo));
            // The distance from TIM00 is the step at which the food enters. Food of TIM04 suits
            // step 4 but would be missing at step 3.
            EXPECT_LE(int(row.m_eItemIn_MG) - int(RECIPE_IN_DEF::TIM00), step) << "the food is there in time";
            EXPECT_NE(row.m_eItemLc_MG, Place::NONE);
            // The text "null" marks a row without a tool, and such a row must not claim a place
            // either.
            EXPECT_EQ(row.m_strItem_Tool == "null", row.m_eItemLc_Tool == Place::NONE);
            EXPECT_TRUE(step >= 2 || row.m_strItem_Tool != "null") << "the first two rows bring a tool";
        }
        std::ranges::sort(priorities);
        // Three rows share priority 1, and 2, 3 and 4 occur once each. Sorting leaves their order
        // within the recipe free.
        EXPECT_EQ(priorities, (std::vector{1, 1, 1, 2, 3, 4}));
        EXPECT_EQ(zefaRecipeTbl::get_LocatorNo(recipe, "MENU_GameSelect_Manaita00"), Place::TOOL_LC00);
    }
}

TEST(RecipeTable, findsStepsAndPlaces)
{
    // Steps count from 0, so this is the fifth row. Its tool enters one step earlier than its
    // food.
    const RECIPE_TBL& blender = *zefaRecipeTbl::GetRecipeTbl(Recipe::_005, 4);
    EXPECT_EQ(std::tie(blender.m_eGameNo, blender.m_strItem_Tool, blender.m_eItemIn_Tool, blender.m_eItemLc_Tool, blender.m_eItemIn_MG),
              std::tuple(Game::_109, "MENU_GameSelect_mixer_01", RECIPE_IN_DEF::TIM03, Place::TOOL_LC02, RECIPE_IN_DEF::TIM04));

    // The suffix that a copied object carries in its name does not hinder the lookup. A food's
    // name gives IN_LCNN, and an unknown name NONE.
    EXPECT_EQ(zefaRecipeTbl::Get_LocatorNo(Recipe::_001, "MENU_GameSelect_Frypan00(Clone)"), Place::TOOL_LC01);
    EXPECT_EQ(zefaRecipeTbl::Get_LocatorNo(Recipe::_001, "MENU_GameSelect_012_01"), Place::IN_LCNN);
    EXPECT_EQ(zefaRecipeTbl::Get_LocatorNo(Recipe::_001, "teapot"), Place::NONE);
    EXPECT_EQ(zefaRecipeTbl::GetGameNoToIndex(Recipe::_001, Game::_012, 1), 3);
    // A game that is not found gives 6, one past the last row, so the result must be checked
    // before it is used as an index. The lookup of the row itself gives null instead.
    EXPECT_EQ(zefaRecipeTbl::GetGameNoToIndex(Recipe::_001, Game::NONE, 0), 6);
    EXPECT_FALSE(zefaRecipeTbl::GetGameNoToTbl(Recipe::_001, Game::_012, 0));

    EXPECT_FALSE(zefaRecipeTbl::GetRecipeTbl(Recipe::_061) || zefaRecipeTbl::GetRecipeTbl(Recipe::_061, 0));
    EXPECT_FALSE(zefaRecipeTbl::GetRecipeInfoTbl_Index(49));
    EXPECT_EQ(Chg_RecipeNo::GetRecipeTrueNo(Recipe(16)), 18);
    EXPECT_EQ(Chg_RecipeNo::GetRecipeTrueNo(Recipe::_061), 0);
    // True numbers have gaps: none of the recipes has 16, although 16 is a valid enum value.
    EXPECT_EQ(Chg_RecipeNo::GetRecipeEnumNo(16), Recipe::NONE);
}

TEST(RecipeTable, tellsWhichToolsWantTheSamePlace)
{
    const List<RECIPE_TBL>& steak = *zefaRecipeTbl::GetRecipeTbl(Recipe::_001);
    // A copy of the second row with another tool wants the same place as that row, which makes a
    // true clash.
    RECIPE_TBL              pot   = steak[1];
    pot.m_strItem_Tool            = "MENU_GameSelect_nabe00";

    EXPECT_EQ(zefaRecipeTbl::CheckToolLoc(steak, steak[3], -1, false), -2) << "no tool";
    // The third argument names a row to leave out. With 1 the row is not compared with itself and
    // nothing is found; with -1 it meets itself, and its index 1 is the answer.
    EXPECT_EQ(zefaRecipeTbl::CheckToolLoc(steak, steak[1], 1, false), -1) << "only itself";
    EXPECT_EQ(zefaRecipeTbl::CheckToolLoc(steak, steak[1], -1, false), 1);
    // The last argument lets rows with the same tool share a place, so the pan no longer clashes
    // with itself, while the pot below still does.
    EXPECT_EQ(zefaRecipeTbl::CheckToolLoc(steak, steak[1], -1, true), -1) << "the same pan";
    EXPECT_EQ(zefaRecipeTbl::CheckToolLoc(steak, pot, -1, true), 1);
}

TEST(RecipeTable, theMergedRecipeIsPlayedAsItWasWritten)
{
    // Clearing first leaves the three rows copied below as the whole recipe, which is why its
    // length is 3 and not 6.
    zefaRecipeTbl::ClearRecipeTbl_Combie();
    for (int step = 0; step < 3; ++step)
        zefaRecipeTbl::CopyRecipeTbl(*zefaRecipeTbl::GetRecipeTbl(Recipe::COMBI), step,
                                     *zefaRecipeTbl::GetRecipeTbl(Recipe::_018, step + 3));

    zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
    zefaGameInfo::setGameInfo_Recipe(Recipe::COMBI);
    EXPECT_EQ(zefaGameInfo::GET_MGCURMAX(), 3);
    EXPECT_EQ(zefaGameInfo::MG_GET_GAMELEVEL(), "MG048_MakeBall");
    // The play stands at its first step, so the next row is the second one copied, and there is no
    // row before it.
    EXPECT_EQ(zefaGameInfo::GET_RECIPETBL_NEXT()->m_sGameParaNo, 5);
    EXPECT_FALSE(zefaGameInfo::GET_RECIPETBL_BACK());
    EXPECT_EQ(zefaGameInfo::GetKouteiNo(Game::_004, 2), 2);
}

TEST(RecipeTable, aSlipInTheCookbookIsToldAndHarmsNothing)
{
    addContent("cookbook/recipes", R"(
recipes:
- number: 1
  steps:
    - {game: 14, variant: one, priority: 1, food: {model: onion, enters: 0, at: FLOOR}}
)");
    // The length stays 6 although one step is written, so code that walks six rows keeps working.
    EXPECT_EQ(zefaRecipeTbl::Get_GameMax(Recipe::_001), 6);
    EXPECT_EQ(takeFaults().size(), 4u) << "game, variant, place, and too few steps";
}
