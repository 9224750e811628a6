#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "engine/content/Filled.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Combi/task_BookYaji.hpp"
#include "game/Menu/Combi/task_CombiPage.hpp"
#include "game/Menu/Combi/task_CombiSubMenu.hpp"
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/zefaMGName.hpp"
#include "game/kitchen/zefaSound.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktMath.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(task_CombiMenu, m_prefabCombiSubMenu, m_prefabRecipeBook_PageOya, m_prefab_ButtonClose, m_prefabBatu,
        filled(m_prefab_Heart_Array, 2), filled(m_prefab_Star_Array, 2), m_objTouch_C, m_objPageMarkOya, filled(m_spPageIcon_Array, 2),
        m_compYaji, m_compFontTex_ZefaCoin, m_compSpButtonPapa, m_eRecipeNo_Main_Papa, m_eRecipeNo_Sub_Papa);

namespace {

using Choice = eCOMBI_SELECT_BUTTON;

constexpr vec3  RECIPEBOOK_POS{-160, -12, 100};
constexpr float RECIPEBOOK_WIDTH = 512;
constexpr vec3  COMBI_SUBMENU_POS{0, -12, -10};
constexpr vec3  BUTTON_CLOSE_POS{-210, 278, -60};    // on the narrowest screen, where the return button was
constexpr vec3  VEC_POS_YAJI{0, -30, -50};
constexpr vec3  VEC_POS_DIFF_SUBPAGE{-178, -298, -60}, VEC_SCA_DIFF_SUBPAGE{1, 1, 1};
constexpr float PAGEMARK_W = 30;

constexpr float FRAME_ANIM_IN   = 22;
constexpr float FRAME_HAKEN_END = 180;
constexpr float TOUCH_MOVE_LEN  = 10;    // a stroke of so many pixels turns the page

bool isFingerDown() { return ktInput::GetTpDat().m_bTouchOn; }

}

// ---- Arriving

Ref<task_CombiMenu> task_CombiMenu::EntryRecipeBook(Template<> objPrefab, const List<Sprite>& sprReciprIcon_Array, Ref<Object> objOya,
                                                    int iPage00, int iPage01, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub,
                                                    RECIPE_NO_DEF eNewRecipe, eTOOL_CHG_COLOR_DEF eNewTool, bool bLoginBonusOn,
                                                    RECIPE_NO_DEF eRecipe_LoginBonus_Get, eCM_TYPE eCombieMode,
                                                    Ref<ktMenu_Root> compMenuRoot, Ref<Menu_Combi> compMenuCombi)
{
    const auto book             = copy(objPrefab, objOya, RECIPEBOOK_POS)->getBelow<task_CombiMenu>();
    book->m_compMenuCombi       = compMenuCombi;
    book->m_compMenuRoot        = compMenuRoot;
    book->m_sprReciprIcon_Array = sprReciprIcon_Array;
    book->m_iPage = book->m_iPage_Main = iPage00;

    if (eNewRecipe != RECIPE_NO_DEF::NONE) {
        book->m_eNewRecipe = eNewRecipe;
    } else if (bLoginBonusOn) {
        book->m_bLoginBonusOn          = true;
        book->m_eRecipe_LoginBonus_Get = eRecipe_LoginBonus_Get;
    } else {
        book->m_eNewTool = eNewTool;
        book->resume(eCombieMode, iPage01, eRecipeNo_Main, eRecipeNo_Sub);
    }

    book->m_fBookOutX = -(ktSysDef::GetScreenRect_2D().width + RECIPEBOOK_WIDTH) / 2;
    book->placeSliding(1);
    return book;
}

// A sub-menu is not opened again: the page below it is, and the icon that was picked there pops.
void task_CombiMenu::resume(eCM_TYPE eLastMode, int iPage01, RECIPE_NO_DEF eRecipeNo_Main, RECIPE_NO_DEF eRecipeNo_Sub)
{
    switch (eLastMode) {
    case eCM_TYPE::PAGE00: m_eRecipeNo_Effect = eRecipeNo_Sub; break;
    case eCM_TYPE::SUBMENU00: m_eRecipeNo_Effect = eRecipeNo_Main; break;
    case eCM_TYPE::SUBMENU01: m_eRecipeNo_Effect = eRecipeNo_Sub; [[fallthrough]];
    case eCM_TYPE::PAGE01:
        m_iPage = m_iPage_Sub = iPage01;
        m_eRecipeNo_Main      = eRecipeNo_Main;
        m_eCombieMode         = eCM_TYPE::PAGE01;
        break;
    case eCM_TYPE::SUBMENU_PAPA: break;
    default: m_iPage = m_iPage_Sub = 0; break;
    }
}

void task_CombiMenu::start()
{
    makeRecipeTable(RECIPE_NO_DEF::NONE);
    if (hasMain()) makeRecipeTable(m_eRecipeNo_Main);
    showCoins(Quest_Main::GetNewCoins());
    entryPage(m_iPage, eCM_PAGE_ANIM_DEF::NONE);
    m_bTouchOn = true;
}

void task_CombiMenu::frame()
{
    switch (m_iProc) {
    case SLIDING_IN:
        if (countTo(m_fFrame, FRAME_ANIM_IN)) m_iProc = NEW_DAY;
        placeSliding(1 - m_fFrame / FRAME_ANIM_IN);
        break;

    case NEW_DAY:
        m_compMenuCombi->EntryNewDay();
        m_iProc = WAIT_NEW_DAY;
        [[fallthrough]];
    case WAIT_NEW_DAY:
        if (!m_compMenuCombi->IsNewDayEnd()) break;
        showCoins(Quest_Main::GetNewCoins());
        m_iProc = ASK_QUEST;
        break;

    case ASK_QUEST:
        m_compQuestMain = m_compMenuCombi->EntryQuest(Menu_Combi::QUEST_DUE, m_eRecipe_LoginBonus_Get);
        m_iProc         = m_compQuestMain ? WAIT_QUEST_ANSWER : OPEN;
        break;
    case WAIT_QUEST_ANSWER:
        if (!m_compQuestMain->IsProcEnd()) break;
        showCoins();
        m_compQuestMain->SetOut();
        m_iProc = WAIT_QUEST_CLOSED;
        break;
    case WAIT_QUEST_CLOSED:
        if (!m_compQuestMain->IsEnd()) break;
        m_compQuestMain->Release();
        if (m_eNewTool != eTOOL_CHG_COLOR_DEF::MAX) praiseNewTool();
        else m_iProc = OPEN;
        break;
    case WAIT_TOOL_PRAISE:
        if (countPast(m_fFrame, FRAME_HAKEN_END)) m_iProc = OPEN;
        break;

    case OPEN: open(); break;
    case WAIT_OPEN:
        if (isAtRest()) beginBrowsing();
        break;

    case BROWSING:
        if (!takeButtons()) waitForTouch();
        break;
    case TOUCHED:
        if (!takeButtons()) followTouch();
        break;
    case WAIT_FINGER_UP:
        if (isFingerDown()) break;
        m_compPage_Base->SetTouchOn(m_bTouchOn);
        m_iProc = BROWSING;
        break;
    case WAIT_TURN_AWAY:
        if (!m_compPage_Old->IsMoveAnim()) break;
        m_compPage_Base->SetTurnIn();
        m_iProc = WAIT_TURN_IN;
        break;
    case WAIT_TURN_IN:
        if (!m_compPage_Base->IsMoveAnim()) break;
        m_compPage_Old->ReleaseCombiPage();
        setPageMark(m_iPage);
        m_iProc = WAIT_FINGER_UP;
        break;

    case TAKE_RECIPE: takeRecipe(); break;
    case OPEN_SUBMENU: openSubMenu(); break;
    case WAIT_SUBMENU_OPEN:
        if (m_compSubMenu->IsAnimEnd() && isAtRest() && !isFingerDown()) beginSubMenu();
        break;
    case IN_SUBMENU: watchSubMenu(); break;
    case STEP_BACK: stepBack(); break;
    case WAIT_SUBMENU_GONE:
        if (m_compSubMenu->IsEnd() && m_compSpButtonClose->IsButtonAnimEnd()) reopenPage();
        break;
    case WAIT_PAGE_IN:
        if (isAtRest() && !isFingerDown()) resumeBrowsing();
        break;

    case SLIDE_OUT:
        m_comp_zefaMGName->SetAnim_Out();
        releasePageMark();
        m_fFrame = 0;
        m_iProc  = SLIDING_OUT;
        break;
    case SLIDING_OUT:
        if (countTo(m_fFrame, FRAME_ANIM_IN)) m_iProc = WAIT_NAME_GONE;
        placeSliding(m_fFrame / FRAME_ANIM_IN);
        break;
    case WAIT_NAME_GONE:
        if (m_comp_zefaMGName->IsAnimEnd()) m_iProc = REPORT;
        break;

    case REPORT: report(); break;
    }
}

void task_CombiMenu::placeSliding(float out) { object->position.x = RECIPEBOOK_POS.x + halfWave(out / 2) * m_fBookOutX; }

void task_CombiMenu::praiseNewTool()
{
    m_compMenuCombi->SetZefaMessage(eZEFACOMMENT::MESS_ZEFA_U180);
    zefaSound::ZefaVoicePlay(SoundManagerTable::eZEFA_VOICE_YATTANE);
    SoundManager::playSE(SE::SHOP_JINGLE_SOSO);
    m_eNewTool = eTOOL_CHG_COLOR_DEF::MAX;
    m_fFrame   = 0;
    m_iProc    = WAIT_TOOL_PRAISE;
}

void task_CombiMenu::open()
{
    StartPage();
    entryPageMark(m_iPageMax, m_iPage);
    m_compSpButtonClose =
        task_SpriteButton::EntrySpriteButton(m_prefab_ButtonClose, object, BUTTON_CLOSE_POS, vec3(1), eSYS_LAYER_DEF::eL_2D_COM);

    if (hasMain()) {
        m_compSpButtonClose->SetButtonAnimIn();
    } else {
        m_compMenuRoot->Set_ButtonAnimIn();
        if (m_compSpButtonPapa) m_compSpButtonPapa->SetButtonAnimIn();
    }
    m_iProc = WAIT_OPEN;
}

void task_CombiMenu::beginBrowsing()
{
    if (m_iPageMax > 1) m_compYaji->EntryYaji(VEC_POS_YAJI);
    SetTouchOn(true);
    m_compMenuRoot->SetButtonTouch(true);
    reMakeRecipeTable();
    m_iProc = BROWSING;
}

// ---- Browsing

// The return button comes first and alone: it cannot be taken back, whatever another finger does.
bool task_CombiMenu::takeButtons()
{
    if (m_compMenuRoot->Get_ButtonTouch() == KT_MENU_ROOT_BUTTON::RETURN) {
        m_iProc = REPORT;
    } else if (m_compSpButtonClose->IsButtonTouch()) {
        setButtonsTouchOn(false);
        m_iProc = OPEN_SUBMENU;    // from the partners back to the main recipe
    } else if (m_compSpButtonPapa && m_compSpButtonPapa->IsButtonTouch()) {
        if (m_iProc == TOUCHED) SoundManager::playSE(SE::SE_GAME_IN_2P_PLAYER_HIGHSCORE);
        m_bPapaButton = true;
        m_iProc       = TAKE_RECIPE;
    } else {
        return false;
    }
    return true;
}

void task_CombiMenu::waitForTouch()
{
    if (!m_bTouchOn) return;
    if (const int way = m_compYaji->GetTouchedWay()) return turnPage(way);
    if (!isFingerOnBook()) return;

    if (m_iPageMax > 1) m_compYaji->SetYaji_OutIn();
    m_vec3Touch = ktInput::GetTpDat().m_vec3Touch;
    m_iProc     = TOUCHED;
}

void task_CombiMenu::followTouch()
{
    const int icon = m_compPage_Base->GetTask_TouchNo_Select();
    if (icon == task_CombiPage::PLACEHOLDER) {
        m_compMenuCombi->SetZefaMessage(eZEFACOMMENT::MESS_ZEFA_U420);
    } else if (icon != task_CombiPage::NO_ICON) {
        setButtonsTouchOn(false);
        m_compMenuRoot->SetButtonTouch(false);
        m_compPage_Base->SetTouchIcon_Select(icon, eCM_TOUCH_STATE_DEF::KETTEI);
        m_iSelect_RecipeNo = m_compPage_Base->GetTask_TouchNo_RecipeNo(icon);
        m_iProc            = TAKE_RECIPE;
    } else if (isFingerOnBook()) {
        // Angle and length of the way back to where it began: rightwards or straight up leads to the page before.
        const vec2 way = ktMath::ktMath_GetPosToRotPlane(ktInput::GetTpDat().m_vec3Touch, m_vec3Touch, eMATH_PLANE_DEF::eMATH_PLANE_XY);
        if (way.y >= ktSysDef::GetScreenPer_VectorX(TOUCH_MOVE_LEN)) turnPage(ktMath::ktMath_RoundDeg(way.x) >= 180 ? -1 : 1);
    } else {
        m_compPage_Base->RestartButton();
        m_iProc = BROWSING;
    }
}

void task_CombiMenu::turnPage(int step)
{
    m_compPage_Base->RestartButton();
    m_compPage_Base->SetTouchOn(false);

    const int next = m_iPage + step;
    if (next < 0 || next >= m_iPageMax) {
        SoundManager::playSE(SE::MENU_BEEP);
        m_iProc = WAIT_FINGER_UP;
        return;
    }

    // The new page is there at once: the rising leaf uncovers one half of it.
    const eCM_PAGE_ANIM_DEF way = step > 0 ? eCM_PAGE_ANIM_DEF::RIGHT : eCM_PAGE_ANIM_DEF::LEFT;
    m_compPage_Old              = m_compPage_Base;
    m_compPage_Old->SetMoveAnim(way);
    entryPage(next, way);
    m_comp_zefaMGName->SetAnim_Out();
    m_iProc = WAIT_TURN_AWAY;
}

void task_CombiMenu::takeRecipe()
{
    if (m_bPapaButton) {
        m_eRecipeNo_Main = m_eRecipeNo_Main_Papa;
        m_eRecipeNo_Sub  = m_eRecipeNo_Sub_Papa;
        m_iPage_Main     = m_iPage;
    } else if (hasMain() && !hasSub()) {
        m_eRecipeNo_Sub = m_iSelect_RecipeNo;
        m_iPage_Sub     = m_iPage;
    } else {
        if (hasSub()) ktDebug::Warning("おかしな値です。{}:{}", nameOf(m_eRecipeNo_Main), nameOf(m_eRecipeNo_Sub));
        m_eRecipeNo_Main = m_iSelect_RecipeNo;
        m_iPage_Main     = m_iPage;
    }
    m_iProc = OPEN_SUBMENU;
}

// ---- The sub-menu

void task_CombiMenu::openSubMenu()
{
    eCSM_MODE mode = eCSM_MODE::NORMAL;
    if (m_bPapaButton) {
        mode          = eCSM_MODE::PAPAHAKKEN;
        m_eCombieMode = eCM_TYPE::SUBMENU_PAPA;
    } else if (hasSub()) {
        mode          = eCSM_MODE::COMBI;
        m_eCombieMode = eCM_TYPE::SUBMENU01;
    } else {
        m_eCombieMode = eCM_TYPE::SUBMENU00;
        m_iPage_Sub   = 0;
        fadeDiff(false);    // this sub-menu has lamps of its own
    }
    m_compSubMenu = task_CombiSubMenu::EntrySubMenu(this, m_prefabCombiSubMenu, m_compMenuCombi, COMBI_SUBMENU_POS, m_sprReciprIcon_Array,
                                                    object, mode, m_compMenuCombi->GetZefaControl());

    m_compYaji->SetYaji_Out();
    m_compSpButtonClose->SetButtonAnimIn();
    if (m_compSpButtonPapa) m_compSpButtonPapa->SetButtonAnimOut();
    m_compMenuRoot->Set_ButtonAnimOut();
    releasePageMark();
    m_compPage_Base->SetAnimOut();
    m_iProc = WAIT_SUBMENU_OPEN;
}

void task_CombiMenu::beginSubMenu()
{
    if (m_eCombieMode == eCM_TYPE::SUBMENU00) m_compMenuCombi->ReleaseDiff_Local(m_objDiffIcon);
    setButtonsTouchOn(true);
    m_compSubMenu->SetTouchOn(true);
    m_compPage_Base->ReleaseCombiPage();
    m_iProc = IN_SUBMENU;
}

void task_CombiMenu::watchSubMenu()
{
    if (m_compSpButtonClose->IsButtonTouch()) {
        setButtonsTouchOn(false);
        m_iProc = STEP_BACK;
        return;
    }

    m_eSubMenu_Ret = m_compSubMenu->GetSelectButton();
    if (m_eSubMenu_Ret == Choice::COMBI) {
        setButtonsTouchOn(false);
        m_compSubMenu->SetClose();
        m_iProc = WAIT_SUBMENU_GONE;    // the main recipe stays chosen, so its partners follow
    } else if (m_eSubMenu_Ret != Choice::NONE) {
        m_iProc = REPORT;
    }
}

void task_CombiMenu::stepBack()
{
    m_compSubMenu->SetClose();
    if (!hasSub() || m_bPapaButton) {
        m_eRecipeNo_Main = RECIPE_NO_DEF::NONE;
        m_compSpButtonClose->SetButtonAnimOut();
    }
    m_eRecipeNo_Sub = RECIPE_NO_DEF::NONE;
    m_iProc         = WAIT_SUBMENU_GONE;
}

void task_CombiMenu::reopenPage()
{
    m_compSubMenu->ReleaseSubMenu();
    makeRecipeTable(m_eRecipeNo_Main);
    entryPage(hasMain() ? m_iPage_Sub : m_iPage_Main, eCM_PAGE_ANIM_DEF::NONE);
    m_compPage_Base->SetAnimIn();
    entryPageMark(m_iPageMax, m_iPage);
    if (m_iPageMax > 1) m_compYaji->SetYaji_OutIn();

    if (!hasMain()) {
        m_compMenuRoot->Set_ButtonAnimIn(KT_MENU_ROOT_BUTTON_SP::RETURN);
        if (m_compSpButtonPapa) m_compSpButtonPapa->SetButtonAnimIn();
    }
    m_iProc = WAIT_PAGE_IN;
}

void task_CombiMenu::resumeBrowsing()
{
    SetTouchOn(true);
    m_compMenuRoot->SetButtonTouch(true);
    m_compMenuCombi->SetButtonTouchOn_Com(true);
    m_bPapaButton = false;
    m_eCombieMode = hasMain() ? eCM_TYPE::PAGE01 : eCM_TYPE::PAGE00;
    m_iProc       = BROWSING;
}

// A pair is cooked or looked at, never practised.
void task_CombiMenu::report()
{
    if (m_eSubMenu_Ret == Choice::COMBI && m_compSubMenu) {
        ktDebug::Warning("組み合わせはありえないです。");
        m_eSubMenu_Ret = Choice::MAKE;
    }

    if (!m_compSubMenu) m_eSubMenu_Next = Choice::RET;    // from a page there is only the return button
    else if (hasSub()) m_eSubMenu_Next = m_eSubMenu_Ret == Choice::LOOK ? Choice::LOOK_COMBI : Choice::COMBI;
    else m_eSubMenu_Next = m_eSubMenu_Ret;
    m_iProc = ENDED;
}

// ---- Pages and what is around them

void task_CombiMenu::entryPage(int iPage, eCM_PAGE_ANIM_DEF ePageAnim)
{
    const int page  = std::clamp(iPage, 0, std::max(m_iPageMax - 1, 0));    // a remembered one may be "none"
    m_compPage_Base = task_CombiPage::EntryPage(m_compMenuCombi, this, m_compMenuCombi->GetZefaControl(), m_prefabRecipeBook_PageOya,
                                                m_sprReciprIcon_Array, object, page, ePageAnim, m_eRecipeNo_Main, m_eNewRecipe,
                                                m_eRecipeNo_Effect, m_eRecipe_LoginBonus_Get);
    m_iPage         = m_compPage_Base->GetPage();
    m_compYaji->m_objBack->setActive(!hasMain());    // the difficulty's lamps lie in its place

    if (hasMain() && !m_objDiffIcon) {
        m_objDiffIcon = m_compMenuCombi->EntryDiff_Local(object, VEC_POS_DIFF_SUBPAGE, VEC_SCA_DIFF_SUBPAGE);
        fadeDiff(true);
    }
}

void task_CombiMenu::StartPage() { m_compPage_Base->StartPage(); }

void task_CombiMenu::entryPageMark(int iPageMax, int iPage)
{
    releasePageMark();
    for (int number = 0; number < iPageMax; ++number) {
        const Ref<Object> mark = ktSprite::EntrySprite(m_spPageIcon_Array, number == iPage);
        mark->moveInto(m_objPageMarkOya);
        mark->position = {PAGEMARK_W * (number - (iPageMax - 1) / 2.f), 0, 0};
        m_listObjPageMark.push_back(mark);
    }
}

void task_CombiMenu::setPageMark(int iPage)
{
    for (int number = 0; number < std::ssize(m_listObjPageMark); ++number)
        ktSprite::SetSprite(m_listObjPageMark[number], m_spPageIcon_Array, number == iPage);
}

void task_CombiMenu::releasePageMark()
{
    for (const Ref<Object>& mark : std::exchange(m_listObjPageMark, {})) destroy(mark);
}

void task_CombiMenu::showCoins(int stillToCome)
{
    m_compFontTex_ZefaCoin->SetText(std::to_string(zefaSaveData::GET_SAVE_PLAY_ZEFACOIN() - stillToCome));
}

void task_CombiMenu::fadeDiff(bool isIn)
{
    if (m_compCellFade_Diff) m_compCellFade_Diff->ReleaseTask();
    m_compCellFade_Diff = isIn ? Menu_Combi::SetDiffAnimIn(m_objDiffIcon) : Menu_Combi::SetDiffAnimOut(m_objDiffIcon);
}

// ---- Touches

void task_CombiMenu::SetTouchOn(bool bTouch_On)
{
    m_bTouchOn = bTouch_On;
    if (m_compPage_Base) m_compPage_Base->SetTouchOn(bTouch_On);
    if (m_compSubMenu) m_compSubMenu->SetTouchOn(bTouch_On);
    if (m_compSpButtonClose) m_compSpButtonClose->SetButtonTouchOn(bTouch_On);
    if (m_compSpButtonPapa) m_compSpButtonPapa->SetButtonTouchOn(bTouch_On);
}

void task_CombiMenu::setButtonsTouchOn(bool bTouch)
{
    m_compMenuCombi->SetButtonTouchOn_Com(bTouch);
    m_compSpButtonClose->SetButtonTouchOn(bTouch);
}

bool task_CombiMenu::isAtRest() const
{
    return m_compPage_Base->IsAnimEnd() && m_compMenuRoot->Is_ButtonAnimEnd() && m_compSpButtonClose->IsButtonAnimEnd() &&
           (!m_compSpButtonPapa || m_compSpButtonPapa->IsButtonAnimEnd()) && Menu_Combi::IsDiffAnimEnd(m_compCellFade_Diff);
}

bool task_CombiMenu::isFingerOnBook() const
{
    return ktCommon::chkTPcell_Camera_Multi(m_objTouch_C, ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM), MGMULTI_NO_DEF::MAX);
}
