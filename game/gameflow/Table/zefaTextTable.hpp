// The texts of buttons, menus and windows, in the player's language; empty where there is none.
#pragma once
#include "game/core/ktTextManager.hpp"

struct zefaTextTable {
    static std::string Get(int idx) { return ktTextManager::GetText(idx); }
    static std::string Get(eZEFA_TEXT idx) { return Get(int(idx)); }
};
