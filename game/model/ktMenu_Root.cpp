/*
 * Moves a menu's buttons through the steps held in m_sProc: arriving, being watched, leaving,
 * finished. Set_ButtonAnimIn starts the arrival and forgets the last choice; frame() then waits
 * for the animations and polls caption buttons, sprite buttons and the back key. Whichever answers
 * first leaves its choice in m_eButton_Select, which the owner has to poll. A menu that never has
 * its buttons brought in is watched from its first frame, since m_sProc starts at WATCHING.
 */
#include "game/model/ktMenu_Root.hpp"

#include "engine/touch/Touch.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/zefaButton.hpp"
#include "game/tasks/task_SpriteButton.hpp"

#include <algorithm>

// Asked of the whole record, because a menu that forgets the button is likely to leave all of it out.
static FieldAt withReturn(const CLS_MENU_ROOT& buttons)
{
    FieldAt field(buttons);
    field.lack = [](const void* at) {
        // The record arrives untyped, so this cast holds only while the function stays attached to
        // a CLS_MENU_ROOT.
        return static_cast<const CLS_MENU_ROOT*>(at)->m_compSpriteButton_Array.empty() ? "a return button, found none" : "";
    };
    return field;
}

CONTENT(CLS_MENU_ROOT, m_compZefaButton_Array, m_compSpriteButton_Array, m_bAutoClose);
CONTENT(ktMenu_Root, withReturn(m_clsButton));

using enum KT_MENU_ROOT_BUTTON;

// The place of the first that was touched, or -1.
template <class Button> static int firstTouched(const List<Ref<Button>>& buttons)
{
    // With several touched in one frame, the one earliest in the list wins.
    const auto found = std::ranges::find_if(buttons, [](const Ref<Button>& button) { return button->IsButtonTouch(); });
    return found != buttons.end() ? int(found - buttons.begin()) : -1;
}

// The visitor meets two button types, so it must take auto& and call just what both of them have.
template <class Visit> void ktMenu_Root::forButtons(Visit visit)
{
    for (const Ref<zefaButton>& button : m_clsButton.m_compZefaButton_Array) visit(*button);
    for (const Ref<task_SpriteButton>& button : m_clsButton.m_compSpriteButton_Array) visit(*button);
}

void ktMenu_Root::Set_ButtonAnimIn()
{
    forButtons([](auto& button) { button.SetButtonAnimIn(); });
    m_eButton_Select = NONE;
    m_sProc          = APPEARING;
}

// The value is used as a place in the sprite list, so RETURN means the first. frame() still waits
// for all the buttons, not for this one alone.
void ktMenu_Root::Set_ButtonAnimIn(KT_MENU_ROOT_BUTTON_SP eButtonSp)
{
    m_clsButton.m_compSpriteButton_Array[int(eButtonSp)]->SetButtonAnimIn();
    m_eButton_Select = NONE;
    m_sProc          = APPEARING;
}

void ktMenu_Root::Set_ButtonAnimOut()
{
    forButtons([](auto& button) { button.SetButtonAnimOut(); });
}

bool ktMenu_Root::Is_ButtonAnimEnd()
{
    bool allEnded = true;
    // After the first button that is still moving, the rest are not asked. With no buttons at all
    // the answer is true.
    forButtons([&](auto& button) { allEnded = allEnded && button.IsButtonAnimEnd(); });
    return allEnded;
}

void ktMenu_Root::SetButtonTouch(bool bOn)
{
    forButtons([&](auto& button) { button.SetButtonTouchOn(bOn); });
}

void ktMenu_Root::SetLayer(eSYS_LAYER_DEF eLayer)
{
    for (const Ref<task_SpriteButton>& button : m_clsButton.m_compSpriteButton_Array) button->SetLayer(eLayer);
}

void ktMenu_Root::frame()
{
    switch (m_sProc) {
    case APPEARING:
        if (Is_ButtonAnimEnd()) m_sProc = WATCHING;
        break;
    case WATCHING:
        // Stops at the first that answers, so a caption press keeps the back key from replacing
        // the choice in the same frame.
        if (takeCaptionPress() || takeSpritePress() || takeBackKey()) {
            SetButtonTouch(false);
            Set_ButtonAnimOut();
            m_sProc = LEAVING;
        }
        break;
    case LEAVING:
        if (Is_ButtonAnimEnd()) m_sProc = FINISHED;
        break;
    }
}

bool ktMenu_Root::takeCaptionPress()
{
    // Must keep the order of m_compZefaButton_Array: a touch on place 1 gives MODORU.
    constexpr KT_MENU_ROOT_BUTTON CAPTIONS[] = {KETTEI, MODORU, RENSYU};

    const int touched = firstTouched(m_clsButton.m_compZefaButton_Array);
    if (touched < 0) return false;

    if (touched < std::ssize(CAPTIONS)) m_eButton_Select = CAPTIONS[touched];
    else ktDebug::Error("not ZefaButton");
    return true;
}

bool ktMenu_Root::takeSpritePress()
{
    const int touched = firstTouched(m_clsButton.m_compSpriteButton_Array);
    if (touched < 0) return false;

    if (touched == int(KT_MENU_ROOT_BUTTON_SP::RETURN)) m_eButton_Select = RETURN;
    else ktDebug::Error("not SpriteButton");
    return true;
}

bool ktMenu_Root::takeBackKey()
{
    const Ref<task_SpriteButton> button = m_clsButton.m_compSpriteButton_Array[int(KT_MENU_ROOT_BUTTON_SP::RETURN)];
    // The key stands in for the return button, so it counts only while that button waits and takes
    // touches.
    if (!key(Key::BACK).pressed || !button->IsButtonWait() || !button->GetButtonTouchOn()) return false;

    // Not while a finger is about to choose something else.
    if (ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_COM) > 0 || ktCommon::chkTPCellCnt(eSYS_LAYER_DEF::eL_2D_LAST) > 0) return false;

    button->SetButtonTouch_DirectOnOff(true);
    button->PlayButtonSE(true);
    m_eButton_Select = RETURN;
    return true;
}
