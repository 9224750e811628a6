// The mini-games that can be played for a high score.
#pragma once
#include "game/gameflow/Table/GAME_NO_DEF.hpp"

#include <array>

struct CHALLENGE_MG_DATA {
    GAME_NO_DEF m_eGameNo     = GAME_NO_DEF::NONE;
    int         m_sGameParaNo = 0;
};

struct zefaChallenge_Tbl {
    // A row's place is also that of its score in the save record: new rows go to the end.
    static constexpr std::array<CHALLENGE_MG_DATA, 3> g_ChallengeMGTbl{{
        {GAME_NO_DEF::_016, 1},    // cracking eggs
        {GAME_NO_DEF::_093, 1},    // skewers
        {GAME_NO_DEF::_341, 1},    // takoyaki
    }};

    static constexpr int GetTblMax() { return int(g_ChallengeMGTbl.size()); }

    // -1: it is no challenge.
    static constexpr int GetTblNo(GAME_NO_DEF eGameNo)
    {
        for (int row = 0; row < GetTblMax(); ++row)
            if (g_ChallengeMGTbl[row].m_eGameNo == eGameNo) return row;
        return -1;
    }
};
