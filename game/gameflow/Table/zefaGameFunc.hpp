// Each mini-game's true number and the scene that plays it.
#pragma once
#include "game/gameflow/Table/GAME_NO_DEF.hpp"

#include <array>
#include <string_view>

struct GAME_FUNC_TBL {
    GAME_NO_DEF      m_eGameNo     = GAME_NO_DEF::MAX;
    int              m_sGameTrueNo = 0;
    int              m_cBonusInfo  = 0;
    std::string_view m_strGameLevel;
};

struct zefaGameFunc {
    static const std::array<GAME_FUNC_TBL, int(GAME_NO_DEF::MAX) + 1> s_clsGameTable;    // by GAME_NO_DEF

    // None, and a warning, for what is no game. NONE and 0 find the empty first row.
    static const GAME_FUNC_TBL* GetGameFuncTbl(GAME_NO_DEF eGameNo);
    static const GAME_FUNC_TBL* GetGameFuncTbl(int sGameNo);

    static bool IsBuilt(GAME_NO_DEF eGameNo);                 // its scene is there
    static bool IsBuilt(GAME_NO_DEF eGameNo, int sParaNo);    // ... and content/to-make.txt does not list this variant
};
