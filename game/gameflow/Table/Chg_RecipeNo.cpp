/*
 * Converts between a recipe's enum value and the number in its name.
 */
#include "game/gameflow/Table/Chg_RecipeNo.hpp"

#include "game/core/ktDebug.hpp"

static constexpr RECIPE_NO_DEF FIRST = RECIPE_NO_DEF::_001, LAST = RECIPE_NO_DEF::_059;

int Chg_RecipeNo::GetRecipeTrueNo(RECIPE_NO_DEF eRecipeNo)
{
    if (eRecipeNo < FIRST || eRecipeNo > LAST) return 0;
    // Reads the number from the name: "_018" becomes "018" and then 18.
    return std::stoi(nameOf(eRecipeNo).substr(1));
}

RECIPE_NO_DEF Chg_RecipeNo::GetRecipeEnumNo(int iRecipeNo)
{
    // Searches from value 0, whose number is 0, so asking for 0 gives no warning.
    for (int value = 0; value <= int(LAST); ++value)
        if (GetRecipeTrueNo(RECIPE_NO_DEF(value)) == iRecipeNo) return RECIPE_NO_DEF(value);
    ktDebug::Warning("存在しない番号です。{}", iRecipeNo);
    return RECIPE_NO_DEF::NONE;
}
