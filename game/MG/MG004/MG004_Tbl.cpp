#include "game/MG/MG004/MG004_Tbl.hpp"
#include "engine/content/Check.hpp"
#include "game/core/Folders.hpp"

namespace {

using enum _EFF_CONRO_POW_DEF;

constexpr const char SALT[] = "ingred_tool_bin_000_Sio", PEPPER[] = "ingred_tool_bin_001_Kosho", CURRY[] = "ingred_in_20_01_Curry";
constexpr const char CRUMBS[] = "ingred_in_01_00_BreadCrumbs", EGG[] = "ingred_in_07_00_Egg", TOMATO[] = "ingred_tool_bin_03_tomato";
constexpr const char BROTH[] = "ingred_in_03_00_Dashi", CONSOMME[] = "ingred_in_59_00_Konsome", CLAMS[] = "ingred_in_14_00_Asari";
constexpr const char BAY_LEAF[] = "ingred_in_12_00_Laurier", MILK[] = "ingred_in_06_00_Milk", OYSTER[] = "ingred_in_26_00_Oyster";
constexpr const char GRAPE[] = "ingred_tool_wine_00_00", KETCHUP[] = "ingred_in_121_00_Ketchup", BOUILLON[] = "ingred_in_58_00_Buiyon";

constexpr clsCommandOrderInfo stir(float after, float seconds, int rounds, int brings = -1)
{
    return {.m_iOrder    = MG_CommandBar::eZEFA_CMD_ICON_STIR,
            .m_fAppTime  = after,
            .m_fPlayTime = seconds,
            .m_iMixNum   = rounds,
            .m_iBrings   = brings};
}

enum Flame { LOW = MG_CommandBar::eZEFA_CMD_ICON_FIRE_MIN, MIDDLE, HIGH };

constexpr clsCommandOrderInfo fire(Flame picture, float after, float seconds, _EFF_CONRO_POW_DEF power)
{
    return {.m_iOrder = picture, .m_fAppTime = after, .m_fPlayTime = seconds, .m_ePower = power};
}

enum Colour : bool { SAME = false, NEXT = true };

constexpr clsCommandOrderInfo putIn(float after, const char* right, const char* wrong, const char* wrongToo, Colour colour = SAME,
                                    int brings = -1)
{
    return {.m_iOrder    = MG_CommandBar::eZEFA_CMD_ICON_ENTER,
            .m_fAppTime  = after,
            .m_fPlayTime = 3.5f,
            .m_Ingreds   = {right, wrong, wrongToo},
            .m_bChgColor = colour == NEXT,
            .m_iBrings   = brings};
}

constexpr clsCommandOrderInfo done(float after) { return {.m_fAppTime = after, .m_fPlayTime = 2}; }

constexpr clsCommandOrderInfo CURRY_ORDERS[] = {
    stir(0, 2, 1),
    putIn(3, SALT, PEPPER, CRUMBS),
    stir(4.5f, 3, 3),
    putIn(4, PEPPER, SALT, EGG),
    fire(HIGH, 4.5f, 3, _EFF_CONRO_POW_MAXIMUM),
    stir(4, 2, 1),
    putIn(3, CURRY, CRUMBS, EGG, NEXT),
    fire(MIDDLE, 4.5f, 2, _EFF_CONRO_POW_MIDDLE),
    stir(4, 1, 1),
    stir(1.5f, 1, 1),
    stir(1.5f, 1, 1),
    done(1.5f),
};
constexpr clsCommandOrderInfo CHOWDER_ORDERS[] = {
    putIn(0, BROTH, SALT, OYSTER),
    stir(4.5f, 3, 3),
    putIn(4, CONSOMME, PEPPER, CRUMBS),
    stir(4.5f, 3, 3),
    fire(MIDDLE, 4, 3, _EFF_CONRO_POW_MIDDLE),
    putIn(4, CLAMS, CRUMBS, EGG, SAME, 3),
    stir(4.5f, 3, 3),
    putIn(4, BAY_LEAF, SALT, CRUMBS, SAME, 4),
    fire(LOW, 4.5f, 3, _EFF_CONRO_POW_MIN),
    putIn(4, MILK, OYSTER, BAY_LEAF, NEXT),
    putIn(4.5f, MILK, EGG, CONSOMME),
    stir(4.5f, 1, 1),
    stir(1.5f, 1, 1),
    stir(1.5f, 1, 1),
    done(1.5f),
};
constexpr clsCommandOrderInfo MEATBALL_ORDERS[] = {
    stir(0, 2, 1),
    putIn(3, KETCHUP, CURRY, CRUMBS, NEXT),
    fire(MIDDLE, 4.5f, 3, _EFF_CONRO_POW_MIDDLE),
    stir(4, 2, 1),
    putIn(3, OYSTER, EGG, CRUMBS, NEXT),
    stir(4.5f, 3, 3),
    fire(LOW, 4, 3, _EFF_CONRO_POW_MIN),
    stir(4, 1, 1),
    stir(1.5f, 1, 1),
    stir(1.5f, 1, 1),
    done(1.5f),
};
constexpr clsCommandOrderInfo NOODLE_ORDERS[] = {
    stir(0, 2, 1, 1),
    fire(HIGH, 3, 3, _EFF_CONRO_POW_MIDDLE),
    stir(4, 3, 3),
    stir(4, 3, 3),
    fire(MIDDLE, 4, 3, _EFF_CONRO_POW_MIN),
    stir(4, 1, 1),
    stir(1.5f, 1, 1),
    stir(1.5f, 1, 1),
    done(1.5f),
};
constexpr clsCommandOrderInfo MEAT_SAUCE_ORDERS[] = {
    stir(5, 2, 1),
    putIn(3, BOUILLON, CURRY, CRUMBS),
    fire(MIDDLE, 4.5f, 3, _EFF_CONRO_POW_MIDDLE),
    stir(4, 2, 1),
    putIn(3, BAY_LEAF, CRUMBS, EGG, SAME, 1),
    stir(4.5f, 3, 3),
    putIn(4, SALT, CURRY, EGG),
    stir(4.5f, 3, 3),
    putIn(4, PEPPER, BOUILLON, CRUMBS),
    stir(4.5f, 3, 3),
    fire(LOW, 4, 3, _EFF_CONRO_POW_MIN),
    stir(4, 1, 1),
    stir(1.5f, 1, 1),
    stir(1.5f, 1, 1),
    done(1.5f),
};

constexpr const char* CURRY_OPENERS[]      = {TOMATO};
constexpr const char* MEATBALL_OPENERS[]   = {GRAPE};
constexpr const char* MEAT_SAUCE_OPENERS[] = {TOMATO, GRAPE};

constexpr const char POT[] = "MENU_GameSelect_nabe00", PAN[] = "MENU_GameSelect_Frypan00";

constexpr MG004_Dish DISHES[] = {
    {POT, _EFF_CONRO_POW_MIN, CURRY_ORDERS, CURRY_OPENERS},
    {POT, _EFF_CONRO_POW_MAXIMUM, CHOWDER_ORDERS, {}},
    {PAN, _EFF_CONRO_POW_MIN, MEATBALL_ORDERS, MEATBALL_OPENERS, false},
    {POT, _EFF_CONRO_POW_MIN, NOODLE_ORDERS, {}},
    {POT, _EFF_CONRO_POW_MIN, MEAT_SAUCE_ORDERS, MEAT_SAUCE_OPENERS},
};

const AskedFor s_pours(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (const MG004_Dish& dish : DISHES) {
        for (const char* name : dish.m_Openers) paths.push_back(_Orlundi_Folder::PUT_INGRED + name);
        for (const clsCommandOrderInfo& order : dish.m_Orders)
            for (const char* name : order.m_Ingreds)
                if (name) paths.push_back(_Orlundi_Folder::PUT_INGRED + name);
    }
    return paths;
});

}

const MG004_Dish& MG004_Tbl::dish(int variant) { return DISHES[variant]; }
