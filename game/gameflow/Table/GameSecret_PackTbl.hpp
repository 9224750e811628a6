// The packs in which recipes open.
#pragma once
#include "game/gameflow/Table/RECIPE_NO_DEF.hpp"

#include <span>

NAMED_ENUM(GAME_SECRET_PACK, NONE, _000, _001, _002, _003, _004, _005, _999, MAX)

struct GAME_SECRET_TBL {
    RECIPE_NO_DEF    m_eRecipeNo = RECIPE_NO_DEF::NONE;
    GAME_SECRET_PACK m_ePackNo   = GAME_SECRET_PACK::NONE;
    int              m_sEntryNo  = 0;        // its place in the pack, from 1
    bool             m_bHakken   = false;    // hidden until a quest discovers it
};

struct GAME_SECRET_LOGINBONUS_TBL {
    GAME_SECRET_PACK m_ePackNo  = GAME_SECRET_PACK::NONE;
    int              m_sEntryNo = 0;    // so many recipes of the login bonus come within reach when the pack is open
};

// Both begin and end with an empty row.
struct GameSecret_PackTbl {
    static const std::span<const GAME_SECRET_TBL>            s_clsGameSecret_Array;    // by RECIPE_NO_DEF
    static const std::span<const GAME_SECRET_LOGINBONUS_TBL> s_clsGameSecret_LoginBonus_Array;
};
