// The steps of every recipe, and what enters the kitchen for them. They are written in cookbook/recipes.yaml.
#pragma once
#include "game/gameflow/Table/GAME_NO_DEF.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

#include <string>
#include <string_view>

// Before which step an item enters; those of TIM00 stand there from the start.
NAMED_ENUM(RECIPE_IN_DEF, NONE, TIM00, TIM01, TIM02, TIM03, TIM04, TIM05, TIM06, MAX)

// Where it waits: the places for food, those for tools, and IN_LCNN for an item without a place of its own.
// clang-format off
NAMED_ENUM(RECIPE_LC_MG_DEF,
    NONE,
    IN_LC00, IN_LC01, IN_LC02, IN_LC03, IN_LC04, IN_LC05, IN_LC06, IN_LC07, IN_LC08, IN_LC09, IN_LC10,
    TOOL_LC00, TOOL_LC01, TOOL_LC02, TOOL_LC03, TOOL_LC04, TOOL_LC05,
    IN_MAX, IN_LCNN, MAX)
// clang-format on

// One step. A row whose game is NONE closes a recipe.
struct RECIPE_TBL {
    GAME_NO_DEF m_eGameNo     = GAME_NO_DEF::MAX;
    int         m_sGameParaNo = 0;    // the variant
    int         m_cCombiPri   = 0;    // 1: the step goes into a combination; 2 to 4 stand in when the other recipe has that one too

    std::string      m_strItem_Tool;    // "null" in a step without a tool
    RECIPE_IN_DEF    m_eItemIn_Tool = RECIPE_IN_DEF::NONE;
    RECIPE_LC_MG_DEF m_eItemLc_Tool = RECIPE_LC_MG_DEF::NONE;

    std::string      m_strItem_MG;    // the food
    RECIPE_IN_DEF    m_eItemIn_MG = RECIPE_IN_DEF::NONE;
    RECIPE_LC_MG_DEF m_eItemLc_MG = RECIPE_LC_MG_DEF::NONE;
};

struct RECIPE_TBL_INFO {
    RECIPE_NO_DEF    m_eRecipeNo = RECIPE_NO_DEF::NONE;
    List<RECIPE_TBL> m_clsRecipeTbl_Array;    // six steps and the closing row
};

// Rows stay where they are for the whole run. Only those of COMBI are ever written, by whoever merges two recipes.
// What is asked of a recipe without rows gives none, NONE, 0 or -1.
struct zefaRecipeTbl {
    static List<RECIPE_TBL_INFO>& GetRecipeInfoTbl();    // NONE, the recipes by their value, NONE again, COMBI
    static RECIPE_TBL_INFO*       GetRecipeInfoTbl(RECIPE_NO_DEF eRecipeNo);
    static RECIPE_TBL_INFO*       GetRecipeInfoTbl_Index(int iTblNo);
    static int                    Get_RecipeMax();    // the entries before COMBI

    static List<RECIPE_TBL>* GetRecipeTbl(RECIPE_NO_DEF eRecipeNo);
    static RECIPE_TBL*       GetRecipeTbl(RECIPE_NO_DEF eRecipeNo, int iIndex);
    static int               Get_GameMax(RECIPE_NO_DEF eRecipeNo);    // its rows without the last
    static int               GetGameNoToIndex(RECIPE_NO_DEF eRecipeNo, GAME_NO_DEF eGameNo, int sGameParaNo);
    static RECIPE_TBL*       GetGameNoToTbl(RECIPE_NO_DEF eRecipeNo, GAME_NO_DEF eGameNo, int sGameParaNo);

    static RECIPE_LC_MG_DEF Get_LocatorNo(RECIPE_NO_DEF eRecipeNo, std::string_view strName);    // also by the name of a copy
    static RECIPE_LC_MG_DEF get_LocatorNo(RECIPE_NO_DEF eRecipeNo, std::string_view strName);

    // The first row, other than iIndex, whose tool stands at the place of the base row's; with bChkName it must be another tool.
    // -1: there is none; -2: the base row has no tool.
    static int CheckToolLoc(const List<RECIPE_TBL>& clsRecipeTbl_Array, const RECIPE_TBL& clsRecipeTbl_Base, int iIndex, bool bChkName);

    static void ClearRecipeTbl_Combie();
    static void CopyRecipeTbl(List<RECIPE_TBL>& clsRecipeTbl_Array, int iIndex, const RECIPE_TBL& clsRecipeTbl);
};
