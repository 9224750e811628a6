// What cooking pays. A coin is booked together with what earns it; the screens only show it.
#pragma once
#include "game/gameflow/zefaGameDef.hpp"

struct CoinRewards {
    static constexpr int INT_COIN_ADD  = 1;    // for filling the customer's gauge
    static constexpr int c_iAddCoinNum = 1;    // for each fulfilled quest

    // For a perfect dish that opens a difficulty; NEWHARD: it was cooked on the last one.
    static constexpr int INT_COIN_ADD_NORMAL = 1, INT_COIN_ADD_HARD = 2, INT_COIN_ADD_NEWHARD = 3;

    static constexpr int forOpening(MG_RANK_DEF eOpened)
    {
        switch (eOpened) {
        case MG_RANK_DEF::NORMAL: return INT_COIN_ADD_NORMAL;
        case MG_RANK_DEF::HARD: return INT_COIN_ADD_HARD;
        case MG_RANK_DEF::MAX: return INT_COIN_ADD_NEWHARD;
        default: return 0;
        }
    }
};
