/*
 * Runs a menu page that lists challenge games, opens a panel for the row that is touched and
 * starts the game from there. created() builds the leaderboard button and the rows from the
 * challenge table; choose() then works as a state machine on s_MoveFlag, for the list, the panel,
 * the leaderboard and the game start. The start has steps of its own in m_iProc: download, failure
 * and coin. s_TblNo ties the open panel to its row, and closed() stores it so that the same panel
 * can reopen after the game.
 */
#include "game/Menu/SelectChallenge/MENU_SelectChallenge.hpp"
#include "engine/content/Filled.hpp"
#include "game/Menu/Common/MenuBoard.hpp"
#include "game/Menu/Common/task_Download.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Menu/SelectChallenge/task_ChallengeMGDisp.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"
#include "game/gameflow/zefaGAI.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/model/button_white_00.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/services/func_GCButton.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"
#include "game/tasks/task_QuestionTouchAnim.hpp"
#include "game/tasks/task_SpriteButton.hpp"
#include "game/tasks/task_SpriteButton_Platform.hpp"

CONTENT(MENU_SelectChallenge, inherited<MenuScene>, p_ButtonData, p_LockButtonData, filled(s_ButtonPosObj, 3), filled(p_IconPosObj, 3),
        p_objMGIconBase, filled(p_FontTask), p_LeaderData, p_Anchor_TopRight, p_MGDispData, p_IconObj, m_prefabLoading, m_prefabError);

namespace {

constexpr int ROW_NUM   = zefaChallenge_Tbl::GetTblMax();
constexpr int PAGE_SLOT = 5;    // where the row is remembered during its game

using enum BUTTON_WHITE_00_COLOR_TYPE;
// A row added to the challenge table needs an entry in both lists, since missing ones are
// zero-initialised without an error.
constexpr BUTTON_WHITE_00_COLOR_TYPE s_ColTbl[ROW_NUM]    = {GREEN, YELLOW, RED};
constexpr FONTTEXT_COLOR             s_TexColTbl[ROW_NUM] = {FONTTEXT_COLOR::W_GREEN2, FONTTEXT_COLOR::W_ORANGE, FONTTEXT_COLOR::W_RED};

const CHALLENGE_MG_DATA& challengeOf(int row) { return zefaChallenge_Tbl::g_ChallengeMGTbl.at(row); }

// On one line, a long name would shrink too far. It breaks after the last space or hyphen of what fits.
std::string inTwoLines(std::string name)
{
    constexpr size_t LONGEST_LINE = 13;    // bytes, which is about right for Latin letters

    // The search runs back from index 12, so the first line holds at most 13 bytes: "Chop the
    // Onions Well" breaks at index 8, into "Chop the" and "Onions Well". A space is replaced, a
    // hyphen stays at the end of its line, and a long name with no gap in reach stays whole.
    const size_t gap = name.find_last_of(" -", LONGEST_LINE - 1);
    if (name.size() <= LONGEST_LINE || gap == name.npos) return name;
    return name.replace(gap, 1, name[gap] == '-' ? "-\n" : "\n");
}

bool isBackFromGame() { return _MenuSystem::GET_MENU_MODE_CALLME() == MENUCHOICE_MODE::MGRESULT; }

}

void MENU_SelectChallenge::created()
{
    p_FontTask[0]->SetText(zefaTextTable::Get(eZEFA_TEXT::CHL_TEXT_00));
    // The leaderboard button goes in first and the rows follow in table order, because
    // p_ButtonTask is later indexed by LEADER and ROW + row.
    entryLeader();
    for (int row = 0; row < ROW_NUM; ++row) entryRow(row);

    if (!isBackFromGame()) return;
    openPanel(_MenuSystem::GET_MENU_PAGE_NO_EX(PAGE_SLOT));
    s_DispTask->SetDefOpen();
}

// It stays hidden, and so cannot be touched, unless somebody is signed in.
void MENU_SelectChallenge::entryLeader()
{
    const auto button = copy(p_LeaderData, p_Anchor_TopRight, LEADER_BUTTON_POS)->need<task_SpriteButton_Platform>()->GetComp_SpButton();
    button->SetDef_Open(func_GCButton::IsSignIn());
    p_ButtonTask.push_back(button);
}

void MENU_SelectChallenge::entryRow(int row)
{
    const auto [game, variant] = challengeOf(row);
    const bool isBuilt         = zefaGameFunc::IsBuilt(game, variant);

    const auto button = MenuBoard::putButton(isBuilt ? p_ButtonData : p_LockButtonData, s_ButtonPosObj[row]);
    button->SetText(inTwoLines(task_ChallengeMGDisp::nameOfGame(game, variant)));
    p_ButtonTask.push_back(button);

    s_GameIconData.push_back(zefaFunc_Menu::ReadZefa_MGIcon(game));
    const Ref<Object> icon = MenuBoard::putIcon(p_objMGIconBase, s_GameIconData[row], p_IconPosObj[row]);
    // A locked row has its button, name and icon by now, so the indexes of p_ButtonTask and
    // s_GameIconData still match the table; it only goes without the colours and the motion.
    if (!isBuilt) return;

    button_white_00::SetButtonColor(button->object, s_ColTbl[row]);
    button->SetTextColor(s_TexColTbl[row]);
    task_ModelEffect_Yureru::EntryRand(icon, eMODELEFFECT_MODE_DEF::ROT_Z);
}

void MENU_SelectChallenge::start()
{
    MenuScene::start();
    if (isBackFromGame()) SoundManager::playBGM(BGM::TITLE);
    if (p_IconObj) task_ModelEffect_Yureru::Entry(p_IconObj, eMODELEFFECT_MODE_DEF::ROT_Z);
}

void MENU_SelectChallenge::opened()
{
    // A panel exists here when created() has reopened one. Unlike chooseRow(), created() did not
    // turn touch off first, so that is done now.
    if (!s_DispTask) return;

    SetTouch(false);
    s_DispTask->SetStart();
}

void MENU_SelectChallenge::SetTouch(bool bOn)
{
    for (const auto& button : p_ButtonTask) button->SetButtonTouchOn(bOn);
}

void MENU_SelectChallenge::choose()
{
    switch (s_MoveFlag) {
    case BUTTON_CHECK: chooseRow(); break;

    case LEADER_BOARD_DISP:
        ktAchieveIF::ViewLB();
        s_MoveFlag = LEADER_BOARD_DISP_WAIT;
        break;

    case LEADER_BOARD_DISP_WAIT:
        MenuBoard::rearm(p_ButtonTask[LEADER]);
        // From the list, all touch comes back. From a panel the rows must stay off, so only the
        // panel restarts, and watchPanel() gives touch back to the rest.
        if (s_ReturnMove == BUTTON_CHECK) setAllTouch(true);
        else s_DispTask->SetStart();
        s_MoveFlag = s_ReturnMove;
        break;

    case MG_DISP_WAIT: watchPanel(); break;
    case GAME_START: gameStart(); break;
    }
}

void MENU_SelectChallenge::chooseRow()
{
    for (int row = 0; row < ROW_NUM; ++row) {
        const auto button = p_ButtonTask[ROW + row];
        if (button->IsButtonTouchError()) task_QuestionTouchAnim::SetInit(button->object->need("lock"));
        // The first touched row wins, and its return leaves the leaderboard and return buttons
        // unread in this call.
        if (!button->IsButtonTouch()) continue;

        setAllTouch(false);
        openPanel(row);
        SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
        return;
    }
    if (p_ButtonTask[LEADER]->IsButtonTouch()) showLeaders();
    else if (isReturnChosen()) SetPushFunc(MENUCHOICE_MODE::MN_COMBI);
}

void MENU_SelectChallenge::openPanel(int row)
{
    const auto [game, variant] = challengeOf(row);

    s_DispTask = task_ChallengeMGDisp::SetInit(p_MGDispData, object, {0, P_Y_2D_MG_DISPMAIN, P_Z_2D_MG_DISPMAIN}, game, variant,
                                               s_GameIconData[row]);
    s_TblNo    = row;
    s_MoveFlag = MG_DISP_WAIT;
}

void MENU_SelectChallenge::watchPanel()
{
    // While the panel moves, neither the menu root nor the leaderboard button takes touches; the
    // rows stay off until the panel has closed.
    const bool isAtRest = !s_DispTask->CheckNowAnim();
    m_cmpLinkedMenuRoot->SetButtonTouch(isAtRest);
    p_ButtonTask[LEADER]->SetButtonTouchOn(isAtRest);

    if (p_ButtonTask[LEADER]->IsButtonTouch()) {
        s_DispTask->SetStop();
        showLeaders();
    } else if (isReturnChosen()) {
        s_DispTask->SetStop();
        SetPushFunc(MENUCHOICE_MODE::MN_COMBI);
    } else if (s_DispTask->CheckOKEnd()) {
        beginGameStart();
    } else if (s_DispTask->CheckEnd()) {
        s_DispTask->Release();
        MenuBoard::rearm(p_ButtonTask[ROW + s_TblNo]);
        setAllTouch(true);
        s_TblNo    = -1;
        s_MoveFlag = BUTTON_CHECK;
    }
}

void MENU_SelectChallenge::showLeaders()
{
    setAllTouch(false);
    // Saved before s_MoveFlag changes; the other way round, the page would come back to
    // LEADER_BOARD_DISP and show the board again.
    s_ReturnMove = s_MoveFlag;
    s_MoveFlag   = LEADER_BOARD_DISP;
}

void MENU_SelectChallenge::beginGameStart()
{
    setAllTouch(false);
    s_DispTask->SetStop();
    zefaGameInfo::setGameInfo(challengeOf(s_TblNo).m_eGameNo, challengeOf(s_TblNo).m_sGameParaNo);
    s_MoveFlag = GAME_START;
    // With nothing to load, the coin follows at once; otherwise gameStart() first waits for the
    // download.
    if (!Menu_GameSelect::LoadMGScene()) return pay();

    m_compDownload = task_Download::Entry(object, m_prefabLoading, m_prefabError, {}, {&Menu_GameSelect::IsLoadMGScene});
    m_compDownload->TellError();
    m_iProc = WAIT_DOWNLOAD;
}

void MENU_SelectChallenge::gameStart()
{
    switch (m_iProc) {
    case WAIT_DOWNLOAD:
        if (m_compDownload->HasFailed()) m_iProc = WAIT_ERROR;
        if (!m_compDownload->HasArrived()) break;
        Menu_GameSelect::SetLoadMGScene();
        pay();
        break;

    case WAIT_ERROR:
        if (!m_compDownload->IsEnd()) break;
        m_compDownload->Release();
        // s_TblNo is still set, so the restarted panel keeps its row and the start can be tried
        // again.
        s_DispTask->Restart();
        s_MoveFlag = MG_DISP_WAIT;
        break;

    case WAIT_COIN:
        if (countTo(s_Cnt, HART_EFFECT_WAIT_CNT)) SetPushFunc(MENUCHOICE_MODE::GO_GAME_SCENE);
        break;
    }
}

// Only once the game is there: a failed download costs nothing.
void MENU_SelectChallenge::pay()
{
    s_DispTask->SetCoinAnim();
    m_iProc = WAIT_COIN;
}

void MENU_SelectChallenge::closed()
{
    // GO_GAME_SCENE is asked for only from an open panel, so s_TblNo is a real row below; any
    // other exit clears the slot.
    if (s_NextScene != MENUCHOICE_MODE::GO_GAME_SCENE) return _MenuSystem::CLR_MENU_PAGE_NO_EX(PAGE_SLOT);

    _MenuSystem::SET_MENU_PAGE_NO_EX(PAGE_SLOT, s_TblNo);
    zefaGAI::LogEvent(ZEFA_GAI_CATEGORY::eCATEGORY_CHALLENGE, ZEFA_GAI_ACTION::eACTION_START, s_TblNo,
                      zefaGameInfo::GetChallengScore(challengeOf(s_TblNo).m_eGameNo));
}
