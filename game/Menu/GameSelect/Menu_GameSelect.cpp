/*
 * Runs the kitchen screen on which a cooking step is picked, from arrival to either the mini-game
 * or the way back to the recipe book. frame() is a state machine over m_sProc with two entrances:
 * from the book it opens the curtain and lets Zefa greet, after a mini-game it fades the last
 * picture and waits for rest. Both meet in WAIT_ITEMS and go on to the announcement, the icons and
 * select(). The states poll the bubble, the icon row and the loading, and share the counter
 * m_fFrame. The chosen step lives in zefaGameInfo, where takeStep() puts it.
 */
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Menu/Combi/Menu_Combi.hpp"
#include "game/Menu/Common/task_PrefabBuff.hpp"
#include "game/Menu/Common/task_ServerError.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Icon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/gameFuncTextIdx.hpp"
#include "game/core/ktRand.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktInput.hpp"
#include "game/kitchen/ZefaMessageEx.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaMGName.hpp"
#include "game/model/ktMenu_Root.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktScreenShot.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelEffect_Yureru.hpp"

CONTENT(Menu_GameSelect, m_prefab_Menu_GameSelect_Icon, m_compMenuRoot, m_comp_zefaMGName, m_prefabError, m_prefab_DiffIcon, m_objCounter,
        ZEFA_MESSAGE_X, ZEFA_MESSAGE_Y, VEC_POS_MGICON, VEC_POS_DIFF);

namespace {

using BodyAnim  = eZEFA_ANIM_BODY_DEF;
using EyeAnim   = eZEFA_ANIM_EYE_DEF;
using MouthAnim = eZEFA_ANIM_MOUTH_DEF;
using Category  = eCHARA_POSE_CATEGORY_DEF;

// How Zefa takes the step that was just played.
struct Reaction {
    // The key of the row, compared in setFirstPose() with the score of the step before the current
    // one.
    MINIGAMESCORE grade;
    BodyAnim      body;
    EyeAnim       eyes;
    MouthAnim     mouth;
};
// clang-format off
constexpr Reaction REACTION_TBL[] = {
    {MINIGAMESCORE::GOOD,     BodyAnim::SMISS1,          EyeAnim::RECOVRY_SUCCESS, MouthAnim::RESULT_VERYGOOD},
    {MINIGAMESCORE::NORMAL,   BodyAnim::GATTU_SMALL,     EyeAnim::RECOVRY_SUCCESS, MouthAnim::NORMAL},
    {MINIGAMESCORE::BAD,      BodyAnim::RESULT_VERYGOOD, EyeAnim::NORMAL,          MouthAnim::NORMAL},
    {MINIGAMESCORE::BAD_ZERO, BodyAnim::SMISS1,          EyeAnim::MG_FAIL,         MouthAnim::RESULT_BAD},
};
// clang-format on

constexpr float COUNTER_SECONDS = 0.4f, COUNTER_AWAY_Y = -180;

constexpr RECIPE_NO_DEF RECIPE_ALONE = RECIPE_NO_DEF::_003;    // for the scene opened by itself

}

void Menu_GameSelect::created()
{
    // Loaded before anything can fail, so that SHOW_ERROR has its picture at hand when a package
    // doesn't arrive.
    m_fileError = task_ServerError::LoadError();

    // A recipe chosen elsewhere stays untouched. Otherwise mode, recipe and caller are filled in
    // as if the combi screen had led here, so the later states have something to work with.
    if (zefaGameInfo::MG_GET_RECIPENO() != RECIPE_NO_DEF::NONE) return;
    zefaGameInfo::SET_MENU_MODE(MENU_MODE_DEF::RECIPE);
    Menu_Combi::setGameInfo(eCOMBI_SELECT_BUTTON::MAKE, RECIPE_ALONE);
    _MenuSystem::SET_MENU_MODE_CALLME(MENUCHOICE_MODE::MN_COMBI);
}

void Menu_GameSelect::start()
{
    ktGesture::EntryGesture();
    ktGesture::SetDragDetector(true);

    m_bPractice  = zefaGameInfo::CHK_MENU_MODE_PRACTICE();
    m_bCombiMode = zefaGameInfo::CHK_MENU_MODE_COMBI();
    // From the book, the state of the last mini-game is wiped. setGameInfo_MiniGame() runs here
    // just for a return while cooking; in practice no step is picked yet, and takeStep() calls it
    // later.
    if (IsRecipeModel()) zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::NONE);
    else if (!m_bPractice) zefaGameInfo::setGameInfo_MiniGame();

    SoundManager::playBGM(BGM::MENU);
    m_compZefaControl = zefaControl::Get_compZefaControl();
    m_compZefaControl->object->setActive(true);
    m_compSelectIcon = copy(m_prefab_Menu_GameSelect_Icon, object, VEC_POS_MGICON);

    // Kept in a member because the shared end state is cleared right afterwards, long before
    // stepComment() asks for it.
    m_bMGRetry = zefaGameInfo::GET_MG_END_STATE() == MG_STATE_END_DEF::RETRY;
    zefaGameInfo::CLR_MG_END_STATE();
}

void Menu_GameSelect::frame()
{
    switch (m_sProc) {
    case WAIT_ARRIVAL:
        if (_MenuSystem::IS_MENU_SELECT_FLG()) break;
        // The tools sit in a static list that outlives the scene, so they are loaded only on entry
        // from the book and with that list empty.
        if (IsRecipeModel() && !isLoad_Item()) LoadItem();
        m_sProc = WAIT_TOOLS;
        break;
    case WAIT_TOOLS:
        // Going by its use here and in WAIT_ICONS, a true from this call means that files are
        // still coming; both states go on when it is false. The icons are requested after the
        // tools have arrived, so each wait covers one batch.
        if (ktFileIO_ASync::IsFileIOASync_End()) break;
        m_compSelectIcon->LoadIcon();
        m_sProc = WAIT_ICONS;
        break;
    case WAIT_ICONS:
        // begin() poses Zefa at once, so her control must be ready as well as the icon files.
        if (!ktFileIO_ASync::IsFileIOASync_End() && m_compZefaControl->IsStartFunc()) m_sProc = BEGIN;
        break;
    case BEGIN: begin(); break;

    // Back from a mini-game
    case LEAVE_LAST_GAME:
        ktScreenShot::SetScreenFadeOut();
        ktModel_CameraMain::Set_MoveCamera(true);
        ktModel_CameraMain::s_bCamera_NoneSet = false;

        m_sProc = WAIT_AT_REST;
        break;
    case WAIT_AT_REST:
        // The private is_End() is asked here, not the public Is_End(), which by the header also
        // changes the mini-game's state.
        if (is_End() && !ktScreenShot::IsCompScreenIn()) m_sProc = WAIT_POSE;
        break;
    case WAIT_POSE:
        if (!m_compTaskFunc) m_sProc = RESTED;
        break;
    case RESTED: m_sProc = WAIT_ITEMS; break;

    // From the recipe book
    case OPEN_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
        m_sProc = WAIT_CURTAIN_OPEN;
        break;
    case WAIT_CURTAIN_OPEN:
        if (_MenuSystem::GET_CURTAIN_STATUS() != CURTAIN_MODE::OPEN) break;
        // The greeting is said with bStaysOpen, so it remains while entryItem_ASync() is at work,
        // until endGreeting() closes it.
        setZefaMessage(true);
        m_sProc = WAIT_ITEMS;
        break;
    case WAIT_ITEMS:
        // On a return from a mini-game the flag was never raised, so this passes at once.
        if (!m_bEntryItem_ASync) endGreeting();
        break;
    case WAIT_GREETING: sayAllIsHere(); break;
    case SAY_ALL_IS_HERE:
        if (countTo(m_fFrame, FRAME_ZEFA_MESSAGE)) m_sProc = ANNOUNCE_STEP;
        break;

    // The choice
    case ANNOUNCE_STEP:
        if (!isBubbleBusy()) announceStep();
        break;
    case SHOW_ICONS:
        m_compSelectIcon->EntryIcon(m_bPractice);
        m_compMenuRoot->Set_ButtonAnimIn();
        m_sProc = WAIT_BUTTONS;
        break;
    case WAIT_BUTTONS:
        if (!m_compMenuRoot->Is_ButtonAnimEnd()) break;
        // Touch comes on after the buttons have arrived, so none can be pressed on its way in.
        m_compMenuRoot->SetButtonTouch(true);
        m_sProc = SHOW_NAME;
        break;
    case SHOW_NAME: showName(); break;
    case WAIT_DIFFICULTY:
        if (isDiffAnimEnd()) m_sProc = SELECT;
        break;
    case SELECT: select(); break;

    // Into the mini-game
    case FETCH_GAME: m_sProc = LoadMGScene() ? WAIT_PACKAGE : INTRODUCE_GAME; break;
    // Reached when LoadMGScene() has a package to fetch; otherwise FETCH_GAME goes straight to
    // INTRODUCE_GAME.
    case WAIT_PACKAGE: waitForPackage(); break;
    case INTRODUCE_GAME: introduceGame(); break;
    case WAIT_INTRO_OPEN:
        if (isBubbleBusy()) break;
        // Zero at this point, so that explain() counts from the moment the bubble has opened.
        m_fFrame = 0;
        m_sProc  = EXPLAIN;
        break;
    case EXPLAIN: explain(); break;
    case WAIT_ALL_GONE:
        // All three were sent away in explain() and take their own time, so the slowest of them
        // decides when the game starts.
        if (isBubbleGone() && m_comp_zefaMGName->IsAnimEnd() && m_compSelectIcon->IsAnimEnd()) m_sProc = START_GAME;
        break;
    case START_GAME: startGame(); break;

    // Back to the recipe book
    case SHOW_ERROR:
        m_compError = task_ServerError::EntryError(m_prefabError, m_fileError, object);
        m_sProc     = WAIT_ERROR;
        break;
    case WAIT_ERROR:
        if (m_compError->IsEnd()) endError();
        break;
    case CLOSE_CURTAIN:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        m_sProc = WAIT_CURTAIN_SHUT;
        break;
    case WAIT_CURTAIN_SHUT:
        if (_MenuSystem::GET_CURTAIN_STATUS() == CURTAIN_MODE::CLOSE) m_sProc = BACK_TO_BOOK;
        break;
    case BACK_TO_BOOK:
        // With these arguments the kitchen set and Zefa stay, while the recipe's files go, as the
        // book may lead to another recipe.
        ReleaseAll(false, true);
        destroy(this);
        _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::MGSELECT, MENUCHOICE_MODE::MN_COMBI);
        m_sProc = DONE;
        break;
    }
}

// ---- Setting the table

void Menu_GameSelect::begin()
{
    if (IsRecipeModel()) {
        // Raised before the routine starts, because WAIT_ITEMS takes a lowered flag as finished.
        m_bEntryItem_ASync = true;
        run(this, entryItem_ASync());
        m_sProc = OPEN_CURTAIN;
    } else {
        entryNextFood();
        m_sProc = LEAVE_LAST_GAME;
    }
    moveTo(m_objCounter, {KEEP, 0, KEEP}, COUNTER_SECONDS, Ease::CUBIC_OUT);
    setFirstPose();
}

void Menu_GameSelect::endGreeting()
{
    // After a mini-game no bubble has been made yet, so there is nothing to close and the
    // reference would be empty.
    if (IsRecipeModel()) {
        m_clsZefaMessageEx->Close();
        if (!m_bPractice) setZefaAnim(Category::GOOD);
    }
    m_sProc = WAIT_GREETING;
}

void Menu_GameSelect::sayAllIsHere()
{
    // No bubble at all counts as gone, so a return from a mini-game passes straight on to the
    // announcement.
    if (!isBubbleGone()) return;

    if (IsRecipeModel() && !m_bPractice) {
        say(eZEFACOMMENT::MESS_ZEFA_U650, false);
        m_fFrame = 0;
        m_sProc  = SAY_ALL_IS_HERE;
    } else {
        m_sProc = ANNOUNCE_STEP;
    }
}

// ---- The choice

void Menu_GameSelect::announceStep()
{
    // From the book she has already said this comment as her greeting; on a return it is said here
    // for the first time.
    if (!IsRecipeModel()) setZefaMessage(false);
    // The pose must be set before the timer is made: setZefaAnim() releases whatever timer
    // m_compTaskFunc holds, so the other way round it would end the new one and she would stay in
    // the reaction pose.
    setZefaAnim(Category::REACTION);
    // 300 counts are five seconds. The icons and the choice go on meanwhile, so the timer can
    // still be running when introduceGame() is reached.
    m_compTaskFunc = task_Func::Entry_Frame(object, FRAME_ANIM_CHG_ZEFA_START, {this, [this] { setZefaAnim(Category::WAIT); }});
    SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
    m_sProc = SHOW_ICONS;
}

void Menu_GameSelect::showName()
{
    // In practice no step is chosen until the player touches one, and takeStep() then brings the
    // name in.
    if (!m_bPractice) m_comp_zefaMGName->SetAnim_OutIn(zefaGameInfo::MG_GET_GAMENUM(), zefaGameInfo::MG_GET_GAMEPARANUM());
    entryDiff();
    m_compZefaControl->SetZefaAnim_RetAnim(BodyAnim::NONE, EyeAnim::RECOVRY_SUCCESS, MouthAnim::NONE, false);
    m_sProc = WAIT_DIFFICULTY;
}

void Menu_GameSelect::select()
{
    // The way back is checked first, so a touch on a button wins over an icon decided in the same
    // frame.
    if (m_compMenuRoot->Get_ButtonTouch() != KT_MENU_ROOT_BUTTON::NONE) {
        m_compSelectIcon->SetButtonTouchOn(false);
        m_sProc = CLOSE_CURTAIN;
        return;
    }

    const int chosen = m_compSelectIcon->IsSelectIcon();
    // takeStep() restarts the name animation, so it runs here only when another icon comes up.
    // While 2 stays 2 nothing happens; letting go of it gives -1, which is stored without taking a
    // step, and choosing 2 again takes it anew.
    if (chosen != m_iSelectNo && chosen != -1) takeStep(chosen);
    m_iSelectNo = chosen;

    const int decided = m_compSelectIcon->IsKetteiIcon();
    if (decided == -1) return;

    // The decided step is taken once more, so that zefaGameInfo holds it whatever was selected
    // last. The fetch and the introduction that follow get no step number and rely on this.
    takeStep(decided);
    if (m_bPractice) releaseOtherStepsItems();
    m_compSelectIcon->SetButtonTouchOn(false);
    m_compMenuRoot->Set_ButtonAnimOut();
    setDiffAnimOut();
    m_sProc = FETCH_GAME;
}

void Menu_GameSelect::takeStep(int iStepNo)
{
    // Keep this order: the number makes the step current, the game's data are then set up for it,
    // and the name is read from those data.
    zefaGameInfo::SET_MGCURNO(iStepNo);
    zefaGameInfo::setGameInfo_MiniGame();
    m_comp_zefaMGName->SetAnim_OutIn(zefaGameInfo::MG_GET_GAMENUM(), zefaGameInfo::MG_GET_GAMEPARANUM());
}

// ---- Into the mini-game

void Menu_GameSelect::waitForPackage()
{
    const KT_FILEIO_SERVER_STATE state = IsLoadMGScene();
    // NONE, still loading, matches neither branch, so the state stays and asks again in the next
    // frame.
    if (state == KT_FILEIO_SERVER_STATE::SUCCESS) {
        SetLoadMGScene();
        m_sProc = INTRODUCE_GAME;
    } else if (state == KT_FILEIO_SERVER_STATE::ERROR) {
        m_sProc = SHOW_ERROR;
    }
}

void Menu_GameSelect::introduceGame()
{
    // This only loads; startGame() runs the same pair of modes once everything has left, so the
    // loading goes on behind her explanation.
    _MenuSystem::LoadMenuChoiceMode(MENUCHOICE_MODE::MGSELECT, MENUCHOICE_MODE::GO_GAME);
    // The pose below goes to zefaControl directly and not through setZefaAnim(), so the timer has
    // to be released by hand. Left alone, it could put her back at ease in the middle of the
    // introduction.
    releasePoseTimer();
    m_compZefaControl->SetAnim_ZefaControl(BodyAnim::RESULT_BAD, EyeAnim::RECOVRY_SUCCESS, MouthAnim::SHOCK);
    setZefaMess_MG();
    m_sProc = WAIT_INTRO_OPEN;
}

void Menu_GameSelect::explain()
{
    // The counter is asked first, so it advances in every frame. Then 150 counts, which are 2.5
    // seconds, or a touch end the wait, whichever comes earlier.
    if (!countTo(m_fFrame, FRAME_MGSTART_WAIT) && !ktInput::IsTpDatJust()) return;

    m_clsZefaMessageEx->Close();
    m_compZefaControl->SetZefaAnim_WaitToOut(FRAME_ZEFA_OUTWAIT);
    m_compSelectIcon->SetTask_GSIcon_Out();
    m_comp_zefaMGName->SetAnim_Out();
    moveTo(m_objCounter, {KEEP, COUNTER_AWAY_Y, KEEP}, 0.15f, Ease::SINE_IN).after(0.3f);    // she leaps out behind it
    SoundManager::playSE(SE::MENU_WIPE_IN);
    m_sProc = WAIT_ALL_GONE;
}

void Menu_GameSelect::startGame()
{
    // The list is static and outlives this scene, so the swaying that belongs to the kitchen is
    // stopped before the game begins. Entries can be empty, hence the check.
    for (const Ref<Object>& objItem : s_listItem_Entry)
        if (objItem) task_ModelEffect_Yureru::Release(objItem);
    _MenuSystem::RunMenuChoiceMode(MENUCHOICE_MODE::MGSELECT, MENUCHOICE_MODE::GO_GAME);
    m_sProc = DONE;
}

void Menu_GameSelect::endError()
{
    m_compError->Release();
    // The selection is cleared on both sides, here and in the icon row, so the failed step no
    // longer counts as chosen. The path then leads through the curtain to the book, not back to
    // SELECT.
    m_iSelectNo = -1;
    m_compSelectIcon->RestartSelectIcon();
    m_compSelectIcon->SetButtonTouchOn(true);
    m_sProc = CLOSE_CURTAIN;
}

// ---- Zefa

void Menu_GameSelect::setFirstPose()
{
    // Entry from the book and practice get one fixed pose, without a look at the scores.
    if (IsRecipeModel() || m_bPractice)
        return m_compZefaControl->SetZefaAnim_RetAnim(BodyAnim::RESULT_VERYGOOD, EyeAnim::RESULT_GOOD, MouthAnim::NORMAL, false);

    const int step = zefaGameInfo::GET_MGCURNO();
    // Step 0 has none before it, and the lookup below would ask for score -1. With step 3 current,
    // the score of step 2 picks the row; a grade without a row leaves her pose as it is.
    if (step == 0) return;
    for (const Reaction& row : REACTION_TBL)
        if (row.grade == zefaGameInfo::GET_GAME_SCORE(step - 1)) m_compZefaControl->SetAnim_ZefaControl(row.body, row.eyes, row.mouth);
}

void Menu_GameSelect::setZefaAnim(eCHARA_POSE_CATEGORY_DEF eCategory)
{
    // A timer left from an earlier pose would otherwise end the new one too soon. The timer's own
    // callback comes through here as well.
    releasePoseTimer();
    m_compZefaControl->SetAnim_ZefaControl(eCategory, eCHARA_POSE_TYPE_DEF::NO1);
}

void Menu_GameSelect::releasePoseTimer()
{
    if (m_compTaskFunc) m_compTaskFunc->Release();
}

eZEFACOMMENT Menu_GameSelect::stepComment() const
{
    using enum eZEFACOMMENT;
    // The order of the questions matters: practice wins over a retry, and a retry over the
    // position in the recipe.
    if (m_bPractice && IsRecipeModel()) return MESS_ZEFA_U030;
    if (m_bPractice) return ktRand::ktGetRand(100) < 50 ? MESS_ZEFA_U640 : MESS_ZEFA_U040;
    if (m_bMGRetry) return MESS_ZEFA_U150;

    const int step = zefaGameInfo::GET_MGCURNO();
    if (step == 0) return m_bCombiMode ? MESS_ZEFA_U050 : MESS_ZEFA_U020;
    // With five steps, step 4 is the last and gets U670, while 1 to 3 get U660. In a recipe of a
    // single step, step 0 has been answered above, so it counts as the first and not as the last.
    return step >= zefaGameInfo::GET_MGCURMAX() - 1 ? MESS_ZEFA_U670 : MESS_ZEFA_U660;
}

void Menu_GameSelect::setZefaMessage(bool bFirst) { say(stepComment(), bFirst); }

void Menu_GameSelect::setZefaMess_MG()
{
    const int line = gameFuncTextIdx::GetMGFuncText_ZefaMessNo(zefaGameInfo::MG_GET_GAMENUM(), zefaGameInfo::MG_GET_GAMEPARANUM());
    // The table's number is an offset: 3 gives the comment whose value is that of U900 plus 3. The
    // lines about mini-games therefore have to follow U900 without gaps and in the table's order.
    say(eZEFACOMMENT(int(eZEFACOMMENT::MESS_ZEFA_U900) + line), true);
}

void Menu_GameSelect::say(eZEFACOMMENT eComment, bool bStaysOpen)
{
    // The old bubble is handed in and the returned one kept, so the two checks below speak of the
    // latest bubble.
    m_clsZefaMessageEx = ZefaMessageEx::SetZefaMessageEx(m_clsZefaMessageEx, object, eComment, ZEFA_MESSAGE_X, ZEFA_MESSAGE_Y);
    if (bStaysOpen) m_clsZefaMessageEx->SetNoClosed();
}

// Not the opposite of isBubbleGone(): an opened bubble that stays is neither busy nor gone. That
// is how WAIT_INTRO_OPEN can go on to explain() with the words still on the screen.
bool Menu_GameSelect::isBubbleBusy() const { return m_clsZefaMessageEx && m_clsZefaMessageEx->getStatus(); }

bool Menu_GameSelect::isBubbleGone() const { return !m_clsZefaMessageEx || m_clsZefaMessageEx->isClosed(); }

// ---- The difficulty

void Menu_GameSelect::entryDiff()
{
    m_objDiffIcon       = Menu_Combi::EntryDiff(zefaGameInfo::GET_MG_RANK(), m_prefab_DiffIcon, object, VEC_POS_DIFF, VEC_SCA_DIFF);
    m_compCellFade_Diff = Menu_Combi::SetDiffAnimIn(m_objDiffIcon);
}

bool Menu_GameSelect::isDiffAnimEnd() const { return Menu_Combi::IsDiffAnimEnd(m_compCellFade_Diff); }

void Menu_GameSelect::setDiffAnimOut()
{
    // A fade-in still running would work on the same icon as the fade-out, so it is released
    // first; the reference then belongs to the new fade.
    if (m_compCellFade_Diff) m_compCellFade_Diff->ReleaseTask();
    m_compCellFade_Diff = Menu_Combi::SetDiffAnimOut(m_objDiffIcon);
}
