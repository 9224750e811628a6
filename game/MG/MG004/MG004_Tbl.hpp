// What each dish wants, and when: the orders that go onto the time line.
#pragma once
#include "game/Common/Meter/MG_CommandBar.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include <array>
#include <span>

struct clsCommandOrderInfo {
    int   m_iOrder   = MG_CommandBar::eZEFA_CMD_ICON_END;
    float m_fAppTime = 0, m_fPlayTime = 0;    // seconds: after the order before it, and to carry it out

    int                        m_iMixNum = 0;          // rounds to stir
    _EFF_CONRO_POW_DEF         m_ePower{};             // flame to set
    std::array<const char*, 3> m_Ingreds{};            // to choose from; the first is the right one
    bool                       m_bChgColor = false;    // the broth takes its next colour
    int                        m_iBrings   = -1;       // the food in the pot that is seen from then on
};

struct MG004_Dish {
    const char*                          m_strToolItem;    // the kitchen's pot or pan
    _EFF_CONRO_POW_DEF                   m_eFirstPower;
    std::span<const clsCommandOrderInfo> m_Orders;
    std::span<const char* const>         m_Openers;             // are poured in before the play begins
    bool                                 m_bFoodName = true;    // a caption names what lies in the pot
};

struct MG004_Tbl {
    static constexpr int c_iVariantMax = 4;

    static const MG004_Dish& dish(int variant);
};
