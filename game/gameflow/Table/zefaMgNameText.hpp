// The mini-games' names, in the player's language; empty where there is none.
#pragma once
#include "game/core/ktTextManager.hpp"

struct zefaMgNameText {
    // ino: which of its names, as gameFuncTextIdx tells it for a variant.
    static std::string GetTextMgName(int gameTrueNo, int ino) { return ktTextManager::GetTextMgName(gameTrueNo, ino); }
};
