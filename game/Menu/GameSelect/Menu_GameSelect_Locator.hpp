// The places at which food and tools wait in the kitchen, and which of them are taken. The table outlives the scene.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"

struct MENU_GAMESELECT_LOCATOR {
    bool        m_bUseFlg = false;
    std::string m_strName;
    vec3        m_vec3Pos{0}, m_vec3Rot{0}, m_vec3Sca{1};

    void put(Object& item) const;
};

class Menu_GameSelect_Locator : public Component {
public:
    List<Ref<Object>> m_objItem_Locator_Array;    // in the order of RECIPE_LC_MG_DEF

    void start() override;

    // IN_LCNN reads as IN_LC00; a number outside the table as NONE.
    static const MENU_GAMESELECT_LOCATOR& GetLocatorObj(RECIPE_LC_MG_DEF eLocatorNo);
    static RECIPE_LC_MG_DEF               GetLocatorNo(std::string_view strName);
    static RECIPE_LC_MG_DEF               GetLocator_Free();    // not taken, nor meant for a food of this recipe; NONE when all are

    static void EntryLocatorObj(RECIPE_LC_MG_DEF eLocatorNo);
    static bool IsLocator_Use(RECIPE_LC_MG_DEF eLocatorNo);
    static void ReleaseLocatorObj(RECIPE_LC_MG_DEF eLocatorNo);

private:
    static MENU_GAMESELECT_LOCATOR& record(RECIPE_LC_MG_DEF eLocatorNo);
    void                            fillTable() const;

    static inline List<MENU_GAMESELECT_LOCATOR> s_clsItem_Locator_Array;
};
