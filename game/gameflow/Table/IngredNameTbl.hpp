// The ingredients' names, in the player's language; empty where there is none.
#pragma once
#include "game/core/ktTextManager.hpp"
#include "game/gameflow/Table/GAME_INGRED_TBL.hpp"

struct IngredNameTbl {
    static std::string GetName(int idx) { return ktTextManager::GetTextIngredName(idx); }
    static std::string GetName(INGRED_NAME_NO_ idx) { return GetName(int(idx)); }
};
