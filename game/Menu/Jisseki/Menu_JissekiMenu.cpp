/*
 * Runs the trophy screen as a state machine that frame() moves on. After preReady() has laid out
 * the buttons there are two roads. The browse road ticks what the save data has earned and opens a
 * window for a touched trophy until the player returns. The road after a dish shows the newly won
 * trophies one by one, each in its own window. Both end by closing the curtain and handing over to
 * the next menu mode.
 */
#include "game/Menu/Jisseki/Menu_JissekiMenu.hpp"
#include "engine/content/Check.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Menu/Common/MenuScene.hpp"
#include "game/Menu/Jisseki/Menu_JissekiButton.hpp"
#include "game/Menu/Jisseki/Menu_JissekiWindow.hpp"
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/input/ktInput.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/services/func_GCButton.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include <span>

CONTENT(Menu_JissekiMenu, m_resButton, m_resWindow, m_cmpFontTitle, m_objLinkedTitleIcon, m_cmpGoButton, m_cmpLinkedAreaKira,
        m_cmpLinkedMenuRoot);

namespace {

using enum eJISSEKI_LIST;

constexpr SE c_seGetIn          = SE::MGCOM_JINGLE_SUCCESS;
constexpr SE c_seAppBoard       = SE::ZEFA4_MGCOM_GETTIME;
constexpr SE c_seAppBoardGotten = SE::MGCOM_PRIZE_GIVE;
constexpr SE c_seDirection      = SE::SE_JYOUCHU_ALL_RECOPE;
constexpr SE c_seDirectionLast  = SE::SE_JYOUCHU_ALL_RECOPE;
constexpr SE c_seCloseGetWindow = SE::SE_GOCHISOU_DRUM_CRASH;
constexpr SE c_seCloseWindow    = SE::SE_JYOUCHU_ICON_FADE_OUT;

// Ties one saved counter to a run of trophies. The trophies must follow each other in
// eJISSEKI_LIST in the order of the thresholds, since at() merely adds the place to first: place 2
// is the trophy two after it.
struct Family {
    eJISSEKI_LIST        first;
    std::span<const int> thresholds;
    int (*saved)();
    int (*justReached)();    // 0: the last dish has not raised it
    void (*forget)();

    eJISSEKI_LIST at(size_t place) const { return eJISSEKI_LIST(int(first) + place); }
};

// clang-format off
constexpr Family FAMILY_TBL[] = {
    {_RECIPETYPE_01,  Menu_JissekiTbl::c_iJissekiTbl_RECIPETYPE,  zefaSaveData::GET_SAVE_PLAY_RECIPETYPE,
                      _MenuSystem::GET_NEW_PLAY_RECIPETYPE,       _MenuSystem::CLR_NEW_PLAY_RECIPETYPE},
    {_RECIPEGOLD_01,  Menu_JissekiTbl::c_iJissekiTbl_RECIPEGOLD,  zefaSaveData::GET_SAVE_PLAY_RECIPEGOLD,
                      _MenuSystem::GET_NEW_PLAY_RECIPEGOLD,       _MenuSystem::CLR_NEW_PLAY_RECIPEGOLD},
    {_RECIPEMAKE_010, Menu_JissekiTbl::c_iJissekiTbl_RECIPEMAKE,  zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE,
                      _MenuSystem::GET_NEW_PLAY_RECIPEMAKE,       _MenuSystem::CLR_NEW_PLAY_RECIPEMAKE},
    {_COMBITYPE_001,  Menu_JissekiTbl::c_iJissekiTbl_COMBITYPE,   zefaSaveData::GET_SAVE_PLAY_COMBITYPE,
                      _MenuSystem::GET_NEW_PLAY_COMBITYPE,        _MenuSystem::CLR_NEW_PLAY_COMBITYPE},
    {_HAKKENCLEAR_01, Menu_JissekiTbl::c_iJissekiTbl_HAKKENCLEAR, zefaSaveData::GET_SAVE_PLAY_PAPAGOCHISOU,
                      _MenuSystem::GET_NEW_PLAY_PAPAGOCHISOU,     _MenuSystem::CLR_NEW_PLAY_PAPAGOCHISOU},
};
// clang-format on

std::string iconSheet() { return _Felmoch_Folder::MENU_JISSEKI_ICON_SP + "icon_GC_"; }

// The numbers have two digits, so the list begins with names ending in 00 and 01. They follow
// eJISSEKI_LIST, as the sprites are later indexed by it.
const AskedFor s_icons(AskedFor::SPRITES, [] {
    AskedFor::Paths paths;
    for (int no = 0; no < int(_MAX); ++no) paths.push_back(fmt::format("{}{:02}", iconSheet(), no));
    return paths;
});

// Decides which road the screen takes, and at the end whether a save is asked for.
bool isAfterADish()
{
    const MENUCHOICE_MODE caller = _MenuSystem::GET_MENU_MODE_CALLME();
    return caller == MENUCHOICE_MODE::RESULT || caller == MENUCHOICE_MODE::ORDER_RESULT;
}

}

void Menu_JissekiMenu::created() { m_resSpIcons = ktSprite::Load(iconSheet()); }

void Menu_JissekiMenu::frame()
{
    // One state is handled in a frame. A state set here is first acted on in the next one.
    switch (m_eProc) {
    case _PRE_READY: preReady(); break;

    case _BROWSE_READY:
        // The count must come first, because AppCheckToIcon() reads the list that it fills.
        CountingBrowseJisseki();
        AppCheckToIcon();
        m_cmpLinkedMenuRoot->Set_ButtonAnimIn();
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        m_eProc = _BROWSE_WAIT_CURTAIN_OPEN;
        break;

    case _BROWSE_WAIT_CURTAIN_OPEN:
        // Touch stays off until both the curtain and the buttons have come to rest.
        if (!MenuScene::isCurtainOpen() || !m_cmpLinkedMenuRoot->Is_ButtonAnimEnd()) break;
        m_cmpLinkedMenuRoot->SetButtonTouch(true);
        m_eProc = _BROWSE_WAIT;
        break;

    case _BROWSE_WAIT: browse(); break;

    case _BROWSE_WAIT_OPEN_WINDOW:
        if (!m_cmpWindow->IsProcExe()) break;
        // A trophy that is not won yet opens its window as well, but without the fanfare.
        if (m_cmpWindow->IsAppChecker()) SoundManager::playSEone(c_seAppBoardGotten);
        m_eProc = _BROWSE_WAIT_APP_WINDOW;
        break;

    case _BROWSE_WAIT_APP_WINDOW:
        if (!ktInput::IsTpDatJust()) break;
        SoundManager::playSEone(c_seCloseWindow);
        SoundManager::stopSE(c_seAppBoardGotten);
        m_cmpWindow->SetOut();
        m_eProc = _BROWSE_WAIT_CLOSE_WINDOW;
        break;

    case _BROWSE_WAIT_CLOSE_WINDOW:
        // The finger that has closed it must be gone too: lifted later, it would open the trophy behind the window.
        if (!m_cmpWindow->IsEnd() || ktInput::GetTpDat().m_eStatus != TOUCH_STATE_DEF::NONE) break;
        m_cmpWindow->Release();
        setTouch(true);
        m_eProc = _BROWSE_WAIT;
        break;

    case _GET_READY: getReady(); break;

    case _GET_WAIT_CURTAIN_OPEN:
        if (!MenuScene::isCurtainOpen()) break;
        SoundManager::playSEone(c_seGetIn);
        m_eProc = _GET_WAIT;
        break;

    case _GET_WAIT:
        if (!countTo(m_fCounter, c_fFrm_SeIntervalInit)) break;
        // The index moves on as the window opens, so from here m_iAppGetWindow is the number of
        // windows opened. With the first one open it is 1, and the trophy shown is at
        // m_iAppGetWindow - 1.
        openWindow(m_eList_GetJisseki[m_iAppGetWindow++], true);
        m_cmpWindow->SetUseSe(true);
        m_eProc = _GET_WAIT_OPEN_WINDOW;
        break;

    case _GET_WAIT_OPEN_WINDOW:
        if (m_cmpWindow->IsProcExe()) celebrate();
        break;

    case _GET_WAIT_OPEN_DIRECTION:
        if (!countTo(m_fCounter, c_fFrm_SeInterval)) break;
        // Only the last window needs the button. Those before it go on by time or by a touch.
        if (isLastShown()) {
            m_cmpGoButton->SetButtonAnimIn();
            m_cmpGoButton->SetButtonTouchOn(true);
        }
        // waitForNext() counts with the same counter and has to begin from zero.
        m_fCounter = 0;
        m_eProc    = _GET_WAIT_APP_WINDOW;
        break;

    case _GET_WAIT_APP_WINDOW: waitForNext(); break;

    case _GET_WAIT_CLOSE_WINDOW:
        if (!m_cmpWindow->IsEnd()) break;
        m_cmpWindow->Release();
        m_fCounter = c_fFrm_SeInterval;    // only the first one is waited for
        m_eProc    = _GET_WAIT;
        break;

    case _PRE_CURTAIN_CLOSE:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        m_eProc = _WAIT_CURTAIN_CLOSE;
        break;

    case _WAIT_CURTAIN_CLOSE:
        if (!MenuScene::isCurtainClosed()) break;
        // Both roads pass through here, but browsing wins nothing new and so asks for no save.
        if (isAfterADish()) _MenuSystem::SET_MM_SAVE_JISSEKI_ON();
        _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::JISSEKI, MENUCHOICE_MODE::MN_COMBI);
        m_eProc = _END;
        break;

    case _END: break;
    }
}

void Menu_JissekiMenu::preReady()
{
    // The grid has to be exactly full, with a cell for each trophy and none left over.
    static_assert(c_iNum_PutYoko * c_iNum_PutTate == int(_MAX));

    for (int no = 0; no < int(_MAX); ++no) {
        // The remainder gives the column and the quotient the row, counted downwards. Trophy
        // number c_iNum_PutYoko is thus in column 0 of row 1, straight below trophy 0.
        const float x = c_fPosX_Start + c_fSpaceX * (no % c_iNum_PutYoko);
        const float y = c_fPosY_Start - c_fSpaceY * (no / c_iNum_PutYoko);
        m_cmpLinkedButtons.push_back(Menu_JissekiButton::Entry(m_resButton, m_resSpIcons[no], object, x, y, c_vec3Pos_SpInit.z));
    }
    m_cmpFontTitle->SetText(zefaTextTable::Get(eZEFA_TEXT::GMC_MIDASHI));
    task_ModelEffect_Yureru::Entry(m_objLinkedTitleIcon, eMODELEFFECT_MODE_DEF::ROT_Z);
    m_eProc = isAfterADish() ? _GET_READY : _BROWSE_READY;
}

void Menu_JissekiMenu::browse()
{
    // Trophies are asked before the return button, so if both are touched in one frame the window
    // opens and the screen stays.
    for (int no = 0; no < int(_MAX); ++no) {
        if (!m_cmpLinkedButtons[no]->IsTouch()) continue;

        openWindow(eJISSEKI_LIST(no), m_cmpLinkedButtons[no]->IsAppChecker());
        setTouch(false);
        m_eProc = _BROWSE_WAIT_OPEN_WINDOW;
        return;
    }
    if (m_cmpLinkedMenuRoot->Get_ButtonTouch() != KT_MENU_ROOT_BUTTON::RETURN) return;

    setTouch(false);
    m_eProc = _PRE_CURTAIN_CLOSE;
}

void Menu_JissekiMenu::getReady()
{
    Quest_Main::SetQuestClear();
    // The trophies are only looked at on this road, and nothing on it turns their touch on again.
    // The go button is not covered by setTouch() and is switched on by itself.
    setTouch(false);
    CountingGetJisseki();
    CountingBrowseJisseki();
    AppCheckToIcon();
    // The saved counters already include the latest dish, so the new trophies have just been
    // ticked with the old ones. Their ticks are taken off again here, and waitForNext() puts each
    // back once its window has been seen.
    DisAppCheck_GetNow();

    // The games service announces them itself.
    const bool hasNews = !m_eList_GetJisseki.empty() && !func_GCButton::IsSignIn();
    // Without news the curtain is told to close right here, so the state goes straight to waiting
    // for it and skips _PRE_CURTAIN_CLOSE. The new counters have been cleared by then in either
    // case.
    _MenuSystem::SET_CURTAIN_REQUEST(hasNews ? CURTAIN_REQ::OPEN : CURTAIN_REQ::CLOSE);
    m_eProc = hasNews ? _GET_WAIT_CURTAIN_OPEN : _WAIT_CURTAIN_CLOSE;
}

void Menu_JissekiMenu::celebrate()
{
    // The sparkle is started with the first window only, not again for each that follows.
    if (m_iAppGetWindow == 1) {
        m_cmpLinkedAreaKira->SetExecute_NoSe(c_fFrm_AreaKira, -1);
        m_cmpLinkedAreaKira->SetLayer(eSYS_LAYER_DEF::eL_2D_LAST);
    }
    SoundManager::playSEone(isLastShown() ? c_seDirectionLast : c_seDirection);
    m_fCounter = 0;
    m_eProc    = _GET_WAIT_OPEN_DIRECTION;
}

void Menu_JissekiMenu::waitForNext()
{
    // On the last window neither time nor a touch elsewhere counts, just the button.
    const bool goesOn = isLastShown() ? m_cmpGoButton->IsButtonTouch() : countTo(m_fCounter, c_fFrm_NextInterval) || ktInput::IsTpDatJust();
    if (!goesOn) return;

    const eJISSEKI_LIST shown = m_eList_GetJisseki[m_iAppGetWindow - 1];
    // Either fanfare may be the one still playing, so both are stopped.
    for (const SE fanfare : {c_seDirection, c_seDirectionLast}) SoundManager::stopSE(fanfare);
    AppCheckOne(shown);
    // Trophies are logged from 1, so trophy 0 is sent as 1.
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_JISSEKI, ZEFA_GAI_ACTION::eACTION_CHECK, ZEFA_GAI_LABEL::eLABEL_NONE, int(shown) + 1);

    // The last window is not sent out. It stays up while the curtain closes over it.
    if (isLastShown()) {
        m_cmpGoButton->SetButtonAnimOut();
        m_eProc = _PRE_CURTAIN_CLOSE;
    } else {
        m_cmpWindow->SetOut();
        SoundManager::playSEone(c_seCloseGetWindow);
        m_eProc = _GET_WAIT_CLOSE_WINDOW;
    }
}

// Lists all trophies earned so far, from the saved counters. With thresholds of 1, 5 and 10, say,
// a counter of 7 gives the first two places.
void Menu_JissekiMenu::CountingBrowseJisseki()
{
    m_eList_BrowseJisseki.clear();
    for (const Family& family : FAMILY_TBL)
        for (size_t place = 0; place < family.thresholds.size(); ++place)
            if (family.saved() >= family.thresholds[place]) m_eList_BrowseJisseki.push_back(family.at(place));
}

// A dish raises each counter by one at most, so no threshold is ever jumped over.
void Menu_JissekiMenu::CountingGetJisseki()
{
    m_eList_GetJisseki.clear();
    for (const Family& family : FAMILY_TBL) {
        // Equality picks just the trophy that this dish has reached, where the saved count would
        // also bring back the older ones. Since 0 means that nothing was raised, a threshold must
        // not be 0.
        for (size_t place = 0; place < family.thresholds.size(); ++place)
            if (family.justReached() == family.thresholds[place]) m_eList_GetJisseki.push_back(family.at(place));
        // Forgotten only after all thresholds of the family have been compared. Left standing, the
        // value would announce the same trophy again on the next visit.
        family.forget();
    }
}

void Menu_JissekiMenu::AppCheckToIcon()
{
    for (const eJISSEKI_LIST e : m_eList_BrowseJisseki) AppCheckOne(e);
}

// Needs the list from CountingGetJisseki(), and has to run after AppCheckToIcon(), which would
// otherwise set the ticks again.
void Menu_JissekiMenu::DisAppCheck_GetNow()
{
    for (const eJISSEKI_LIST e : m_eList_GetJisseki) GetButton(e)->SetCheckerEnable(false);
}

void Menu_JissekiMenu::AppCheckOne(eJISSEKI_LIST e) { GetButton(e)->SetCheckerEnable(true); }

// Shared by both roads. It overwrites m_cmpWindow, so an earlier window has to be released before
// the next is opened, as the two closing states do.
void Menu_JissekiMenu::openWindow(eJISSEKI_LIST e, bool isWon)
{
    constexpr vec3 at = c_vec3Pos_Window;

    m_cmpWindow = Menu_JissekiWindow::Entry(m_resWindow, object, at.x, at.y, at.z, m_resSpIcons[int(e)]);
    // The texts must stand in the order of eJISSEKI_LIST: trophy 0 takes GMC_TEXT01, trophy 1 the
    // one after it.
    m_cmpWindow->SetExplanationText(zefaTextTable::Get(int(eZEFA_TEXT::GMC_TEXT01) + int(e)));
    m_cmpWindow->SetAppChecker(isWon);
    SoundManager::playSEone(c_seAppBoard);
}

// Switches the trophies and the menu's own buttons together, so that nothing behind an open window
// answers.
void Menu_JissekiMenu::setTouch(bool bOn)
{
    for (const auto& button : m_cmpLinkedButtons) bOn ? button->SetReset() : button->SetStop();
    m_cmpLinkedMenuRoot->SetButtonTouch(bOn);
}
