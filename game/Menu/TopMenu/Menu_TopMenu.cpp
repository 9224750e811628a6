#include "game/Menu/TopMenu/Menu_TopMenu.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Web/MENU_WebDisp.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/kitchen/ZefaMessageEx.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/services/func_GCButton.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Menu_TopMenu, filled(m_compSpButton_Array, 4), filled(m_compSpButtonSNS_Array, 3), filled(m_compFontText_Array, 4),
        m_objAnchor_TopRight, m_prefabButton_Google, m_prefabButton_GC, m_objNew);

namespace {

using Choice = eTOP_SELECT_BUTTON;
using Social = eTOP_SELECT_BUTTON_SNS;

struct TopMenuRow {
    Choice          choice;
    eZEFA_TEXT      caption;
    MENUCHOICE_MODE scene;
};

// clang-format off
constexpr TopMenuRow TOP_MENU_TBL[] = {
    {Choice::OSHIRASE, eZEFA_TEXT::TMN_OSHIRASE, MENUCHOICE_MODE::INFORMATION},
    {Choice::ORYOURI,  eZEFA_TEXT::TMN_ORYOURI,  MENUCHOICE_MODE::MN_COMBI},
    {Choice::OPTION,   eZEFA_TEXT::TMN_OPTION,   MENUCHOICE_MODE::OPTION},
};
// clang-format on

constexpr Social SOCIAL_PAGES[] = {Social::TWITTER, Social::FACEBOOK};
constexpr float  FRAME_GREETING = 240;

bool isTouched(const Ref<task_SpriteButton>& button) { return button && button->object->active() && button->IsButtonTouch(); }

}    // namespace

void Menu_TopMenu::created()
{
    SoundManager::loadSE(defineApl::SE_TOUCH);
    SoundManager::loadSE(defineApl::SE_KETTEI);
}

void Menu_TopMenu::start()
{
    SoundManager::playBGM(BGM::TITLE);
    for (const TopMenuRow& row : TOP_MENU_TBL) m_compFontText_Array[int(row.choice)]->SetText(zefaTextTable::Get(row.caption));
    m_compZefaControl = zefaControl::Get_compZefaControl();

    if (ktAchieve::isThere()) {
        m_compSpButton_Google = func_GCButton::EntryButton_Google(m_prefabButton_Google, m_objAnchor_TopRight);
        m_compSpButton_GC     = func_GCButton::EntryButton_GC(m_prefabButton_GC, m_objAnchor_TopRight);
    }
    for (const Social page : SOCIAL_PAGES)
        m_compSpButtonSNS_Array[int(page)]->object->setActive(MENU_WebDisp::HasPageSNS(page == Social::FACEBOOK));
}

void Menu_TopMenu::frame()
{
    switch (m_iProc) {
    case OPEN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        goTo(WAIT_OPEN);
        break;

    case WAIT_OPEN:
        if (MenuScene::isCurtainOpen()) goTo(BUTTONS_IN);
        break;

    case BUTTONS_IN: bringButtonsIn(); break;

    case WAIT_BUTTONS:
        if (!countTo(m_fFrame, FRAME_ANIM_NEW) || !areButtonsAtRest()) break;
        setZefaMessage();
        chooseAgain();
        break;

    case CHOOSE:
        entryNew();    // a slow server may tell of news only now
        choose();
        break;

    case SHOW_TROPHIES:
        func_GCButton::SetViwe();
        goTo(AFTER_TROPHIES);
        break;

    case SIGN_IN:
        func_GCButton::SetGoogleLogInOut();
        goTo(WAIT_SIGN_IN);
        break;

    case WAIT_SIGN_IN:
        if (!func_GCButton::IsGoogleLogInOutEnd()) break;
        m_bGooleCheck = !func_GCButton::SetButtonAnim_GC(m_compSpButton_GC);
        goTo(AFTER_SIGN_IN);
        break;

    case SHOW_SOCIAL:
        MENU_WebDisp::OpenWebBrowserSNS(m_eButton_SNS == Social::FACEBOOK);
        goTo(AFTER_SOCIAL);
        break;

    case AFTER_TROPHIES:
    case AFTER_SOCIAL: chooseAgain(); break;

    case AFTER_SIGN_IN:
    case WAIT_TROPHY_IN:
        if (func_GCButton::IsButtonAnimEnd_GC(m_compSpButton_GC)) chooseAgain();
        break;

    case CLOSE:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        goTo(WAIT_CLOSED);
        break;

    case WAIT_CLOSED:
        if (countTo(m_fFrame, FRAME_WAIT_END) && MenuScene::isCurtainClosed()) goTo(LEAVE);
        break;

    case LEAVE: leave(); break;
    }
}

void Menu_TopMenu::bringButtonsIn()
{
    entryNew();
    func_GCButton::SetButtonAnimIn_Google(m_compSpButton_Google);
    m_bGooleCheck = !func_GCButton::SetButtonAnim_GC(m_compSpButton_GC);
    for (const Social page : SOCIAL_PAGES) m_compSpButtonSNS_Array[int(page)]->SetButtonAnimIn();
    goTo(WAIT_BUTTONS);
}

void Menu_TopMenu::entryNew()
{
    const int version = _MenuSystem::GET_MM_VERSION_JSON();
    if (version == 0 || version == zefaSaveData::GET_SAVE_VERSION_JSON() || m_objNew->active()) return;

    m_objNew->setActive(true);
    task_CellFade::EntryTask_Kill(m_objNew, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, FRAME_ANIM_NEW);
}

bool Menu_TopMenu::areButtonsAtRest() const
{
    const auto isAtRest = [this](Social page) { return m_compSpButtonSNS_Array[int(page)]->IsButtonAnimEnd(); };
    return func_GCButton::IsButtonAnimEnd_Google(m_compSpButton_Google) && func_GCButton::IsButtonAnimEnd_GC(m_compSpButton_GC) &&
           std::ranges::all_of(SOCIAL_PAGES, isAtRest);
}

void Menu_TopMenu::setZefaMessage()
{
    m_compZefaControl->SetZefaAnim_RetAnim(eZEFA_ANIM_BODY_DEF::YAREYARE, eZEFA_ANIM_EYE_DEF::RESULT_GOOD, eZEFA_ANIM_MOUTH_DEF::NORMAL,
                                           true, FRAME_GREETING);
    m_compZefaMessage =
        ZefaMessageEx::SetZefaMessageEx(m_compZefaMessage, object, eZEFACOMMENT::MESS_ZEFA_U040, ZEFA_MESSAGE_X, ZEFA_MESSAGE_Y);
    m_compZefaMessage->useMenuBack();
}

void Menu_TopMenu::choose()
{
    if (m_bGooleCheck && func_GCButton::IsSignIn()) {
        m_bGooleCheck = false;
        func_GCButton::SetButtonAnim_GC(m_compSpButton_GC);
        setTouch(false);
        return goTo(WAIT_TROPHY_IN);
    }
    if (const Choice choice = isTouchButton(); choice != Choice::NONE) return take(choice);

    m_eButton_SNS = isTouchButton_SNS();
    if (m_eButton_SNS == Social::NONE) return;
    setTouch(false);
    goTo(SHOW_SOCIAL);
}

eTOP_SELECT_BUTTON Menu_TopMenu::isTouchButton() const
{
    for (const TopMenuRow& row : TOP_MENU_TBL)
        if (isTouched(m_compSpButton_Array[int(row.choice)])) return row.choice;

    if (func_GCButton::IsButtonTouch_GC(m_compSpButton_GC)) return Choice::GAMECENTER;
    return func_GCButton::IsButtonTouch_Google(m_compSpButton_Google) ? Choice::GOOGLE : Choice::NONE;
}

eTOP_SELECT_BUTTON_SNS Menu_TopMenu::isTouchButton_SNS() const
{
    for (const Social page : SOCIAL_PAGES)
        if (isTouched(m_compSpButtonSNS_Array[int(page)])) return page;
    return Social::NONE;
}

void Menu_TopMenu::take(eTOP_SELECT_BUTTON eChoice)
{
    m_eButtonSelect = eChoice;
    setTouch(false);
    if (eChoice == Choice::GAMECENTER) return goTo(SHOW_TROPHIES);
    if (eChoice == Choice::GOOGLE) return goTo(SIGN_IN);

    m_compZefaControl->SetAnim_ZefaControl(eZEFA_ANIM_BODY_DEF::RESULT_VERYGOOD, eZEFA_ANIM_EYE_DEF::RESULT_GOOD,
                                           eZEFA_ANIM_MOUTH_DEF::NORMAL);
    goTo(CLOSE);
}

void Menu_TopMenu::chooseAgain()
{
    setTouch(true);
    goTo(CHOOSE);
}

void Menu_TopMenu::setTouch(bool bOn)
{
    for (const TopMenuRow& row : TOP_MENU_TBL) m_compSpButton_Array[int(row.choice)]->SetButtonTouchOn(bOn);
    for (const Social page : SOCIAL_PAGES) m_compSpButtonSNS_Array[int(page)]->SetButtonTouchOn(bOn);
    func_GCButton::SetButtonTouchOn_GC(m_compSpButton_GC, bOn);
    func_GCButton::SetButtonTouchOn_Google(m_compSpButton_Google, bOn);
}

void Menu_TopMenu::leave()
{
    const TopMenuRow& row = *std::ranges::find(TOP_MENU_TBL, m_eButtonSelect, &TopMenuRow::choice);
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::MAIN, row.scene);
    _MenuSystem::CLR_MENU_PAGE_NO();
    goTo(DONE);
}

void Menu_TopMenu::goTo(int step)
{
    m_iProc  = step;
    m_fFrame = 0;
}
