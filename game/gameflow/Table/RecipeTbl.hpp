// The recipes' names, in the player's language; empty where there is none.
#pragma once
#include "game/core/ktTextManager.hpp"
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

struct RecipeTbl {
    static std::string GetName(int idx) { return ktTextManager::GetTextRecipeName(idx); }    // the value, not the true number
    static std::string GetName(RECIPE_NO_DEF idx) { return GetName(int(idx)); }
};
