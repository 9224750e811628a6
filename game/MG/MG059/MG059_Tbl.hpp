// What is weighed in each variant.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/MG/Common/MG_IngredName.hpp"

struct MG059IngredInfo {
    int                    m_iFileNo;                 // of its model
    bool                   m_bLiquid;                 // it rises in the bowl; all else piles up
    int                    m_iGramMax, m_iGramOne;    // wanted, and of one tap
    eRES_MG_ICON           m_eIcon;
    MG_INGRED_DISP_TBL_NO_ m_eName;

    int tapsWanted() const { return m_iGramMax / m_iGramOne; }
};

struct MG059UseIngredInfo {
    float                 m_fTimeLimit;    // 60ths of a second
    bool                  m_bHaveMain;     // all of it is poured into one dish, which holds something already
    List<MG059IngredInfo> m_clsIngreds;    // in the order of play
};

struct MG059_Tbl {
    static constexpr int LAST_VARIANT = 4;

    static const MG059UseIngredInfo& GetMG059UseIngredInfo(int in_iVariant);
};
