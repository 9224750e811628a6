/*
 * Reads from the shared game info which recipe, or which pair, is current, and keeps no copy of
 * it.
 */
#include "game/Menu/RecipeResult/ServedDish.hpp"
#include "game/gameflow/Table/RecipeTbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

bool ServedDish::isPair() { return zefaGameInfo::MG_GET_RECIPENO() == RECIPE_NO_DEF::COMBI; }

// COMBI marks only that there is a pair, so its first dish is read from an entry of its own.
RECIPE_NO_DEF ServedDish::mainRecipe() { return isPair() ? zefaGameInfo::MG_GET_RECIPENO_MAIN() : zefaGameInfo::MG_GET_RECIPENO(); }

RECIPE_NO_DEF ServedDish::secondRecipe() { return zefaGameInfo::MG_GET_RECIPENO_SUB(); }

std::string ServedDish::name()
{
    const std::string first = RecipeTbl::GetName(mainRecipe());
    return isPair() ? first + "\n" + RecipeTbl::GetName(secondRecipe()) : first;
}

void ServedDish::chooseOneIfNone()
{
    if (zefaGameInfo::MG_GET_RECIPENO() == RECIPE_NO_DEF::NONE) zefaGameInfo::setGameInfo_Recipe(RECIPE_NO_DEF::_003);
}
