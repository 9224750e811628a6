#include "game/Menu/Combi/Menu_Combi.hpp"
#include "engine/content/Filled.hpp"
#include "game/Menu/Combi/task_CombiMenu.hpp"
#include "game/Menu/Common/task_Download.hpp"
#include "game/Menu/Common/task_PrefabBuff.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Menu/LoginBonus/LoginBonus_Main.hpp"
#include "game/Menu/Quest/Quest_Main.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/SysText.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/gameflow/zefaSaveData.hpp"
#include "game/input/ktGesture.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/kitchen/zefaMGName.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/services/func_GCButton.hpp"
#include "game/services/ktDialog.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Menu_Combi, m_compMenuRoot, m_comp_zefaMGName, m_objAnchor_TopRight, m_compSpButtonJisseki, m_compSpButtonChallenge,
        m_compSpButtonDesign, m_compSpButtonQuest, m_objRecipeBook, m_prefabError, m_prefabLoading, m_prefab_Quest, m_prefab_Stamps,
        m_prefab_DailyPresent, m_prefab_DiffIcon, filled(m_sprite_DiffIcon_Array, 2), filled(m_sprite_PapaResultIcon_Array, 5));

namespace {

using enum eZEFACOMMENT;
using Choice = eCOMBI_SELECT_BUTTON;

constexpr vec3  VEC_POS_BUTTON_COM{-48, -48, 10};    // the side buttons begin one step from here
constexpr float F_OFF_BUTTON_COM     = -96;
constexpr float FRAME_GAMESTART_WAIT = 60;    // from the choice, however fast the food arrives
constexpr float FRAME_END_WAIT       = 60;

}

void Menu_Combi::created()
{
    zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);    // also when the book is the first scene
    ktGesture::EntryGesture();
    ktGesture::SetDragDetector(true);

    Menu_RecipeFood_Combi::Load_CombiTableFile();
    m_clsCombiData        = Menu_RecipeFood_Combi::Make_CombiTable();
    m_sprReciprIcon_Array = zefaFunc_Menu::ReadZefa_RecipeIcon();

    takeNews();
    m_file_QuestPresent = Quest_Main::LoadPresent();
}

// One piece of news for each visit: a quest's recipe, its tool, or else the new day.
void Menu_Combi::takeNews()
{
    const RECIPE_NO_DEF       recipe  = _MenuSystem::GET_NEW_QUEST_RECIPENO();
    const eTOOL_CHG_COLOR_DEF tool    = _MenuSystem::GET_NEW_QUEST_TOOLTYPE();
    const bool                hasTool = tool != eTOOL_CHG_COLOR_DEF::MAX;

    if (recipe != RECIPE_NO_DEF::NONE) {
        if (hasTool) ktDebug::Warning("レシピと器具を両方ゲットしようとしています。");
        return _MenuSystem::SET_MM_NEW_HAKKEN(recipe);
    }
    if (hasTool) return _MenuSystem::SET_MM_NEW_TOOL(tool);

    m_bNextDay = LoginBonus_Main::IsNextDay();
    if (!m_bNextDay) return;

    const RECIPE_NO_DEF bonus = LoginBonus_Main::IsGetLoginStamp();
    m_bLoginBonusOn           = bonus != RECIPE_NO_DEF::NONE;
    if (LoginBonus_Main::IsCompleteReach()) m_eRecipe_LoginBonus_Get = bonus;
}

void Menu_Combi::start()
{
    SoundManager::playBGM(BGM::TITLE);
    m_compZefaControl = zefaControl::Get_compZefaControl();
    m_compZefaControl->SetZefaAnim_RetAnim(eZEFA_ANIM_BODY_DEF::YAREYARE, eZEFA_ANIM_EYE_DEF::RESULT_GOOD, eZEFA_ANIM_MOUTH_DEF::NORMAL,
                                           true, 240);
    placeButtons();
    m_bQuestLimitter = Quest_Main::IsQuestLimitter();
}

void Menu_Combi::placeButtons()
{
    vec3 place = VEC_POS_BUTTON_COM;
    for (const auto& button : {m_compSpButtonDesign, m_compSpButtonJisseki, m_compSpButtonChallenge, m_compSpButtonQuest}) {
        place.x += F_OFF_BUTTON_COM;
        button->object->position = place;
    }
    m_compSpButtonQuest->SetMultiTouchOff(true);    // on a narrow screen it comes close to the book
}

void Menu_Combi::destroyed() { Menu_RecipeFood_Combi::Release_CombiTableFile(); }

void Menu_Combi::frame()
{
    int&                      step = m_clsProc.m_sProc;
    const Ref<task_CombiMenu> book = m_clsProc.m_compRecipeBook;

    switch (step) {
    case OPEN_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        step = WAIT_CURTAIN_OPEN;
        break;
    case WAIT_CURTAIN_OPEN:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::OPEN) entryBook();
        break;
    case WAIT_BOOK_IN:
        if (book->IsRecipeBookAnimEnd()) bookHasArrived();
        break;
    case WAIT_BUTTONS_IN:
        if (std::ranges::all_of(sideButtons(), &task_SpriteButton::IsButtonAnimEnd)) step = m_compDialog ? TELL_UNSAVED : GREET;
        break;
    case TELL_UNSAVED:
        if (!m_compDialog->isClose()) break;
        m_compDialog->Release();
        setTouchOn(true);
        step = GREET;
        break;
    case GREET: greet(); break;
    case CHOOSING: watchChoice(); break;

    case SERVICE_SCREEN:
        func_GCButton::SetViwe();
        step = SERVICE_SCREEN_END;
        break;

    case QUEST_HUSH:
        closeZefaMessage();
        step = QUEST_WAIT_BUBBLE;
        break;
    case QUEST_WAIT_BUBBLE:
        if (isZefaMessageBusy()) break;
        m_compQuestMain = EntryQuest(QUEST_BROWSE);
        step            = m_compQuestMain ? QUEST_WAIT_ANSWER : QUEST_END;
        break;
    case QUEST_WAIT_ANSWER:
        if (!m_compQuestMain->IsProcEnd()) break;
        m_compQuestMain->SetOut();
        step = QUEST_WAIT_CLOSED;
        break;
    case QUEST_WAIT_CLOSED:
        if (!m_compQuestMain->IsEnd()) break;
        m_compQuestMain->Release();
        zefaSaveData::storeNow();    // the answer; otherwise the book writes the record only when it arrives
        step = QUEST_END;
        break;

    case SERVICE_SCREEN_END:
    case QUEST_END:
        m_bButtonOn_Jisseki = m_bButtonOn_Challenge = m_bButtonOn_Design = m_bButtonOn_Quest = false;
        setTouchOn(true);
        step = CHOOSING;
        break;

    case CHOSEN: takeChoice(); break;
    case PREPARE: prepare(); break;
    case WAIT_DOWNLOAD: watchDownload(); break;
    case WAIT_BOOK_OUT:
        if (!book->IsRecipeBookAnimEnd()) break;
        m_compDownload->TellError();
        step = WAIT_ERROR_CLOSED;
        break;
    case WAIT_ERROR_CLOSED:
        if (!m_compDownload->IsEnd()) break;
        m_compDownload->Release();
        step = WAIT_CURTAIN_OPEN;    // the new book switches the touches on again
        break;

    case FAREWELL: sayFarewell(); break;
    case WAIT_FAREWELL:
        if (countPast(m_clsProc.m_fFrame, FRAME_END_WAIT) && !isZefaMessageBusy()) step = CLOSE_CURTAIN;
        break;
    case CLOSE_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        step = WAIT_CURTAIN_CLOSE;
        break;
    case WAIT_CURTAIN_CLOSE:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::CLOSE) step = LEAVE;
        break;
    case LEAVE: leave(); break;
    }
}

// ---- Arriving

// Also after a download that failed: nothing of that choice may be left.
void Menu_Combi::entryBook()
{
    Ref<task_CombiMenu>& book = m_clsProc.m_compRecipeBook;
    if (book) book->ReleaseRecipeBook();
    m_clsProc.m_eNextScene = Choice::NONE;
    m_bGameStart           = false;

    const auto slot = _MenuSystem::GET_MENU_PAGE_NO_EX;

    book = task_CombiMenu::EntryRecipeBook(m_objRecipeBook, m_sprReciprIcon_Array, object, slot(PAGE_NO_00), slot(PAGE_NO_01),
                                           RECIPE_NO_DEF(slot(PAGE_NO_RECIPEMAIN)), RECIPE_NO_DEF(slot(PAGE_NO_RECIPESUB)),
                                           _MenuSystem::GET_MM_NEW_HAKKEN(), _MenuSystem::GET_MM_NEW_TOOL(), m_bLoginBonusOn,
                                           m_eRecipe_LoginBonus_Get, eCM_TYPE(slot(PAGE_NO_TYPE)), m_compMenuRoot, this);
    book->SetRecipeName(m_comp_zefaMGName);

    _MenuSystem::CLR_MM_NEW_TOOL();
    _MenuSystem::CLR_MM_NEW_HAKKEN();
    m_bLoginBonusOn          = false;
    m_eRecipe_LoginBonus_Get = RECIPE_NO_DEF::NONE;
    m_clsProc.m_sProc        = WAIT_BOOK_IN;
}

// Only now, after the quest window, does the record hold the player's answer.
void Menu_Combi::bookHasArrived()
{
    if (zefaSaveData::memCardChkWrite() != 0) tellUnsaved();
    if (_MenuSystem::CHK_MM_SAVE_JISSEKI_ON()) {
        zefaSaveData::Save_Jisseki();
        _MenuSystem::CLR_MM_SAVE_JISSEKI_ON();
    }

    m_bQuestLimitter = Quest_Main::IsQuestLimitter();
    for (const auto& button : sideButtons()) button->SetButtonAnimIn();
    m_clsProc.m_sProc = WAIT_BUTTONS_IN;
}

// Each way through the game leads here. Once is enough: the player can go on, and each later change tries again.
void Menu_Combi::tellUnsaved()
{
    static bool isTold = false;
    if (std::exchange(isTold, true)) return;

    setTouchOn(false);
    m_compDialog = ktDialog::Init(object, ktDialog::Load());
    if (!m_compDialog) return;
    m_compDialog->Show(SysText::Get(eZEFA_SYS_TEXT::SYS_ERROR_TITLE), SysText::Get(eZEFA_SYS_TEXT::SAVE_FAILED),
                       SysText::Get(eZEFA_SYS_TEXT::GC_NOT_LOGIN_BTN));
}

void Menu_Combi::greet()
{
    const MENUCHOICE_MODE caller = _MenuSystem::GET_MENU_MODE_CALLME();
    m_clsProc.m_iPage_Kettei00   = _MenuSystem::GET_MENU_PAGE_NO_EX(PAGE_NO_00);
    m_clsProc.m_iPage_Kettei01   = caller == MENUCHOICE_MODE::MAIN ? -1 : _MenuSystem::GET_MENU_PAGE_NO_EX(PAGE_NO_01);
    SetZefaMessage(caller == MENUCHOICE_MODE::JISSEKI ? MESS_ZEFA_U680 : MESS_ZEFA_U010);

    m_eCombieMode     = m_clsProc.m_compRecipeBook->IsCombiMode();
    m_bFirstCombiMess = true;
    SetButtonTouchOn_Com(true);
    m_clsProc.m_sProc = CHOOSING;
}

// ---- Choosing

void Menu_Combi::watchChoice()
{
    if (isButtonTouch_Com()) return;

    m_clsProc.m_eNextScene = m_clsProc.m_compRecipeBook->GetNextScene();
    if (m_clsProc.m_eNextScene == Choice::NONE) return commentOnBook();

    setTouchOn(false);
    m_clsProc.m_sProc = CHOSEN;
}

bool Menu_Combi::isButtonTouch_Com()
{
    m_bButtonOn_Jisseki   = m_compSpButtonJisseki->IsButtonTouch();
    m_bButtonOn_Challenge = m_compSpButtonChallenge->IsButtonTouch();
    m_bButtonOn_Design    = m_compSpButtonDesign->IsButtonTouch();
    m_bButtonOn_Quest     = m_compSpButtonQuest->IsButtonTouch();
    if (!m_bButtonOn_Jisseki && !m_bButtonOn_Challenge && !m_bButtonOn_Design && !m_bButtonOn_Quest) return false;

    // Who is signed in sees his trophies at the games service; everyone else sees our own.
    setTouchOn(false);
    if (m_bButtonOn_Jisseki && func_GCButton::IsSignIn()) m_clsProc.m_sProc = SERVICE_SCREEN;
    else m_clsProc.m_sProc = m_bButtonOn_Quest ? QUEST_HUSH : FAREWELL;
    return true;
}

void Menu_Combi::commentOnBook()
{
    const eCM_TYPE mode = m_clsProc.m_compRecipeBook->IsCombiMode();
    const int      page = m_clsProc.m_compRecipeBook->GetPageNo();

    if (mode != m_eCombieMode) {
        commentOnNewMode(mode, page);
        m_eCombieMode = mode;
    } else if (mode == eCM_TYPE::PAGE00 || mode == eCM_TYPE::PAGE01) {
        int& lastPage = mode == eCM_TYPE::PAGE00 ? m_clsProc.m_iPage_Kettei00 : m_clsProc.m_iPage_Kettei01;
        if (std::exchange(lastPage, page) != page) SetZefaMessage(MESS_ZEFA_U640);
    }
}

void Menu_Combi::commentOnNewMode(eCM_TYPE mode, int page)
{
    switch (mode) {
    case eCM_TYPE::PAGE00:
        SetZefaMessage(MESS_ZEFA_U640);
        m_clsProc.m_iPage_Kettei00 = page;
        break;
    case eCM_TYPE::PAGE01:
        if (m_clsProc.m_compRecipeBook->GetPage_RecipeMax() < 2) SetZefaMessage(MESS_ZEFA_U420);    // only the empty first entry
        else SetZefaMessage(std::exchange(m_bFirstCombiMess, false) ? MESS_ZEFA_U400 : MESS_ZEFA_U640);
        m_clsProc.m_iPage_Kettei01 = page;
        break;
    case eCM_TYPE::SUBMENU00:
    case eCM_TYPE::SUBMENU_PAPA:
        SetZefaMessage(m_eCombieMode == eCM_TYPE::PAGE01 ? MESS_ZEFA_U510 : MESS_ZEFA_U690);
        m_clsProc.m_iPage_Kettei01 = -1;
        break;
    default: SetZefaMessage(MESS_ZEFA_U690); break;
    }
}

// ---- Leaving

void Menu_Combi::takeChoice()
{
    const Ref<task_CombiMenu> book = m_clsProc.m_compRecipeBook;
    setPageData();

    m_bGameStart = setGameInfo(m_clsProc.m_eNextScene, book->GetRecipeMain(), book->GetRecipeSub());
    if (m_bGameStart) SetZefaMessage(MESS_ZEFA_U520);
    else closeZefaMessage();

    m_clsProc.m_fFrame = 0;
    m_clsProc.m_sProc  = PREPARE;
}

void Menu_Combi::prepare()
{
    if (m_bGameStart) {
        m_clsProc.m_fFrame += ktSysDef::ktCOUNT_UP();
        m_compDownload    = task_Download::Entry(object, m_prefabLoading, m_prefabError, {&Menu_GameSelect::LoadGameSelect},
                                                 {&Menu_GameSelect::IsLoadGameSelect_End});
        m_clsProc.m_sProc = WAIT_DOWNLOAD;
    } else if (!isZefaMessageBusy()) {
        m_clsProc.m_sProc = FAREWELL;
    }
}

void Menu_Combi::watchDownload()
{
    m_clsProc.m_fFrame += ktSysDef::ktCOUNT_UP();
    if (m_compDownload->HasArrived()) m_clsProc.m_sProc = FAREWELL;
    if (!m_compDownload->HasFailed()) return;

    closeZefaMessage();    // it would go on promising to cook
    m_clsProc.m_compRecipeBook->SetRecipeBookAnimOut();
    m_clsProc.m_sProc = WAIT_BOOK_OUT;
}

void Menu_Combi::sayFarewell()
{
    if (m_bGameStart && !countTo(m_clsProc.m_fFrame, FRAME_GAMESTART_WAIT)) return;

    closeZefaMessage();
    m_clsProc.m_fFrame = 0;
    if (m_clsProc.m_eNextScene == Choice::RET) {
        m_clsProc.m_sProc = CLOSE_CURTAIN;
        return;
    }

    m_compZefaControl->SetAnim_ZefaControl(eCHARA_POSE_CATEGORY_DEF::RR_GOOD, eCHARA_POSE_TYPE_DEF::NO1);
    SoundManager::playSEone(SE::GARDEN_JINGLLE_PROMISE_OK);
    m_clsProc.m_sProc = WAIT_FAREWELL;
}

void Menu_Combi::leave()
{
    MENUCHOICE_MODE next = MENUCHOICE_MODE::RESULT;    // to look at a dish
    if (m_bButtonOn_Jisseki) next = MENUCHOICE_MODE::JISSEKI;
    else if (m_bButtonOn_Challenge) next = MENUCHOICE_MODE::CHALLENGE;
    else if (m_bButtonOn_Design) next = MENUCHOICE_MODE::TOOL_COLOR_CHANGE;
    else if (m_bGameStart) next = MENUCHOICE_MODE::MGSELECT_SCENE;
    else if (m_clsProc.m_eNextScene == Choice::RET) next = MENUCHOICE_MODE::MAIN;
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::MN_COMBI, next);

    if (m_bGameStart)
        zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_RECIPE, ZEFA_GAI_ACTION::eACTION_START, zefaSaveData::GET_SAVE_PLAY_RECIPEMAKE(),
                          int(zefaGameInfo::GET_MG_RANK()));

    ktModel_CameraMain::Set_MoveCamera(true);
    setPageData();
    m_clsProc.m_sProc = ENDED;
}

void Menu_Combi::setTouchOn(bool bTouch)
{
    m_clsProc.m_compRecipeBook->SetTouchOn(bTouch);
    m_compMenuRoot->SetButtonTouch(bTouch);
    SetButtonTouchOn_Com(bTouch);
}

void Menu_Combi::setPageData()
{
    const Ref<task_CombiMenu> book = m_clsProc.m_compRecipeBook;
    _MenuSystem::SET_MENU_PAGE_NO_EX(PAGE_NO_00, m_clsProc.m_iPage_Kettei00);
    _MenuSystem::SET_MENU_PAGE_NO_EX(PAGE_NO_01, m_clsProc.m_iPage_Kettei01);
    _MenuSystem::SET_MENU_PAGE_NO_EX(PAGE_NO_RECIPEMAIN, int(book->GetRecipeMain()));
    _MenuSystem::SET_MENU_PAGE_NO_EX(PAGE_NO_RECIPESUB, int(book->GetRecipeSub()));
    _MenuSystem::SET_MENU_PAGE_NO_EX(PAGE_NO_TYPE, int(book->IsCombiMode()));
}
