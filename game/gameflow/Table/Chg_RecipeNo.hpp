// Between a recipe's member and its true number, which names its models and icons: _018 has the value 16 and the true number 18.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

struct Chg_RecipeNo {
    static int           GetRecipeTrueNo(RECIPE_NO_DEF eRecipeNo);    // 0 for what is no recipe
    static RECIPE_NO_DEF GetRecipeEnumNo(int iRecipeNo);              // NONE for a number that no recipe has
};
