// The pages of the developers' menu: each row is a button.
#pragma once
#include <span>
#include <string_view>

enum class eDEBUG_MENU_CHANGE { NONE, MENU, SCENE };    // what a button does: nothing, another page, a scene

struct DEBUG_MENU_TBL {
    eDEBUG_MENU_CHANGE m_eMenu = eDEBUG_MENU_CHANGE::NONE;
    std::string_view   m_strTitle, m_strScene, m_strProps;
    int                m_iTblNo = 0;

    constexpr DEBUG_MENU_TBL() = default;    // a gap
    constexpr DEBUG_MENU_TBL(eDEBUG_MENU_CHANGE menu, std::string_view title, std::string_view scene, int page)
        : DEBUG_MENU_TBL(menu, title, scene, "", page)
    {}
    constexpr DEBUG_MENU_TBL(eDEBUG_MENU_CHANGE menu, std::string_view title, std::string_view scene, std::string_view props, int page)
        : m_eMenu(menu), m_strTitle(title), m_strScene(scene), m_strProps(props), m_iTblNo(page)
    {}
};

struct debugMenuTable {
    using Page = std::span<const DEBUG_MENU_TBL>;

    static const DEBUG_MENU_TBL Top[10], Prog[12], View[6];
    static const Page           DebugTbl[31];    // by the numbers that the rows name; some are empty

    static Page GetDebugTbl(int iPage);
};

// Each developer's own pages.
struct debugMenuTable_Yl {
    static const DEBUG_MENU_TBL Top[5], Yl00[3], Yl01[13];
};
struct debugMenuTable_Vexa {
    static const DEBUG_MENU_TBL Top[5], Vexa00[4], Vexa01[5], MGMulti000[2];
};
struct debugMenuTable_Pardel {
    static const DEBUG_MENU_TBL Top[14], Test[7], MG00[13], MGMulti000[3], MG100[14], MG050[10], MG200[15];
};
struct debugMenuTable_Felmoch {
    static const DEBUG_MENU_TBL Top[9], Felmoch00[3], Felmoch01[15], FelmochMGMulti00[3], Felmoch02[12], Felmoch03[11];
};
struct debugMenuTable_Orlundi {
    static const DEBUG_MENU_TBL Top[5], Test[3], MG00[13], MGMulti000[10], MG01[5];
};
