/*
 * Labels the option buttons from a table and turns a touch into a change of scene. The row number
 * in ENTRY_TBL ties together a label, its button and the scene behind it, so all three lists have
 * to keep one order. choose() passes the scene on to leave(), and closed() looks at where the
 * player is going.
 */
#include "game/Menu/Option/MENU_OptionMenu.hpp"
#include "engine/content/Filled.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(MENU_OptionMenu, inherited<MenuScene>, p_IconObj, filled(p_ButtonTask, 4), filled(p_FontTask, 5));

namespace {

struct OptionEntry {
    eZEFA_TEXT      label;
    MENUCHOICE_MODE scene;
};

// clang-format off
constexpr OptionEntry ENTRY_TBL[] = {
    {eZEFA_TEXT::OPT_ASOBI,   MENUCHOICE_MODE::MANUAL},
    {eZEFA_TEXT::OPT_GENGO,   MENUCHOICE_MODE::SELECT_LANGUAGE},
    {eZEFA_TEXT::OPT_PPOLICY, MENUCHOICE_MODE::PPOLICY},
    {eZEFA_TEXT::OPT_RIYOU,   MENUCHOICE_MODE::RIYOU},
};
// clang-format on
constexpr int ENTRIES = int(std::size(ENTRY_TBL));

}    // namespace

void MENU_OptionMenu::created()
{
    for (int i = 0; i < ENTRIES; ++i) p_FontTask[i]->SetText(zefaTextTable::Get(ENTRY_TBL[i].label));
    // The heading comes after the four labels, at index 4 of the five.
    p_FontTask[ENTRIES]->SetText(zefaTextTable::Get(eZEFA_TEXT::TMN_OPTION));
}

void MENU_OptionMenu::start()
{
    MenuScene::start();
    task_ModelEffect_Yureru::Entry(p_IconObj, eMODELEFFECT_MODE_DEF::ROT_Z);
}

void MENU_OptionMenu::SetTouch(bool bOn)
{
    for (const Ref<task_SpriteButton>& button : p_ButtonTask) button->SetButtonTouchOn(bOn);
}

void MENU_OptionMenu::choose()
{
    for (int i = 0; i < ENTRIES; ++i)
        if (p_ButtonTask[i]->IsButtonTouch()) return SetPushFunc(ENTRY_TBL[i].scene);
    if (isReturnChosen()) SetPushFunc(MENUCHOICE_MODE::MAIN);
}

void MENU_OptionMenu::closed()
{
    // The save is asked for on the way back to the main menu, not on the way into an option.
    if (s_NextScene == MENUCHOICE_MODE::MAIN) _MenuSystem::SET_MM_SAVE_ON();
}
