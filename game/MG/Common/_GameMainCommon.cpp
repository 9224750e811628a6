#include "game/MG/Common/_GameMainCommon.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Renderer.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/Hand_Common.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/MG_NumberScore.hpp"
#include "game/MG/Common/MG_zefaPause.hpp"
#include "game/MG/Common/_GameSystem.hpp"
#include "game/MG/Common/setUpAlone.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/kitchen/zefaKitchen.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ChallengeCombo.hpp"

CONTENT(_GameMainCommon, LIMIT_AFTER_WAIT_CNT, LIMIT_BROKEN_CNT, s_clsMGCountDown, s_clsBonus, s_IngredNameObj, s_clsPause);

using Stage     = GAME_STATE_;
using MainState = GAME_MAIN_FUNC_STATE_;

void _GameMainCommon::SetGameMain_Obj(Ref<MG_Main> GameMainObj) { s_GameMainObj = GameMainObj; }

// A fault in a phase is the game's, and must not stop the driver. False: there was one, or there is no game.
bool _GameMainCommon::call(Phase phase)
{
    MG_Main* const game = s_GameMainObj.get();    // also while its scene goes
    if (!game) return false;

    try {
        (game->*phase)();
        return true;
    } catch (const std::exception& fault) {
        tellFaultIn(*game, "one of its phases", fault);
        return false;
    }
}

// ---- The stages

void _GameMainCommon::start()
{
    if (zefaGameInfo::MG_GET_GAMENUM() == GAME_NO_DEF::NONE) setUpAlone(sceneName(), 0);

    // Where no kitchen comes before, the end of the last play would still stand, and count as this one's; so would its soot.
    if (IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END)) {
        zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::NONE);
        zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::GOOD);
    }

    s_GameCommonFunc     = this;
    m_GameMainStat       = MainState::NONE;
    m_TimeEndNGTimingCnt = 0;
    goTo(Stage::IDLE);
}

void _GameMainCommon::frame()
{
    m_JustInitSetFlag = m_JustStartSetFlag = m_JustStartFlag = false;
    m_NowFrameGameMainStat                                   = m_GameMainStat;

    step();

    if (m_NowFrameGameMainStat == MainState::MAIN) runMainPhase();
    if (m_NowFrameGameMainStat == MainState::END_WAIT) call(&MG_Main::EndWait);
}

void _GameMainCommon::physicsStep()
{
    if (m_NowFrameGameMainStat == MainState::END_WAIT) call(&MG_Main::EndWait_Fixed);
    if (m_NowFrameGameMainStat == MainState::MAIN) call(&MG_Main::MainFunc_Fixed);
    if (m_JustInitSetFlag) call(&MG_Main::InitSet_Fixed);
    if (m_JustStartFlag) call(&MG_Main::JustStart_Fixed);
    if (m_JustStartSetFlag) call(&MG_Main::StartSet_Fixed);
}

void _GameMainCommon::goTo(Stage stage)
{
    m_Stat = stage;
    if (s_GameCommonFunc) s_GameCommonFunc->m_Cnt = 0;
}

// Each stage moves on before it calls the game, which may end itself in any phase.
void _GameMainCommon::step()
{
    switch (m_Stat) {
    case Stage::IDLE: waitForGame(); break;
    case Stage::START_SET: waitForKitchen(); break;
    case Stage::FADE_OUT_WAIT: waitForOpening(); break;
    case Stage::COUNT: waitForCountDown(); break;
    case Stage::PLAY: watchTime(); break;
    case Stage::END_WAIT: waitForGrade(); break;
    default: break;
    }
}

void _GameMainCommon::waitForGame()
{
    if (!s_GameMainObj) {
        if (countTo(m_Cnt, LIMIT_BROKEN_CNT)) giveUp("The scene holds no mini-game.");
        return;
    }
    goTo(Stage::START_SET);

    MG_Icon::Initialize();
    MG_IngredName::InitIngredName(s_IngredNameObj, object);
    m_PauseTask = MG_zefaPause::SetInit(s_clsPause, _GameSystem::GetAnchor());
    task_ChallengeCombo::SetInit(object);
    if (zefaGameInfo::CHK_MENU_MODE_CHALLENGE()) MoveClock::setChallengeMode();

    call(&MG_Main::takeKitchen);
    call(&MG_Main::Load);
    call(&MG_Main::hideStage);
}

// While the camera comes from the kitchen one would see arms without a body, and whatever waits outside the game's picture.
static List<Ref<Renderer>> s_Waiting;

static bool isInPicture(const Camera& camera, const Bounds& box)
{
    vec2 low(1), high(0);
    for (int corner = 0; corner < 8; ++corner) {
        const vec3 part{corner & 1, corner >> 1 & 1, corner >> 2};
        const vec2 seen = camera.toView(box.low + part * box.size());
        low             = glm::min(low, seen);
        high            = glm::max(high, seen);
    }
    return low.x < 1 && low.y < 1 && high.x > 0 && high.y > 0;
}

void _GameMainCommon::hideWaiting(const Ref<Object>& stage)
{
    const Ref<Camera> camera = ktModel_CameraMain::Get_clsCamera();
    if (!stage || !camera) return;

    const Ref<Object>    rig = ktModel_CameraMain::Get_GameObj_Parent();
    const KT_CAMERA_INFO now = ktModel_CameraMain::Get_CameraInfo();
    ktModel_Camera::SetCamera_Transform(rig, ktModel_CameraMain::Get_CameraInfoMove());
    s_Waiting.clear();
    for (const Ref<Renderer>& look : stage->getAllBelow<Renderer>(Among::ACTIVE)) {
        const bool isHand = bool(look->object->getAbove<Hand_Common>());
        if ((isHand || !isInPicture(*camera, look->worldExtent())) && MG_Main::hide(*look)) s_Waiting.push_back(look);
    }
    ktModel_Camera::SetCamera_Transform(rig, now);
}

static void showWaiting()
{
    for (const Ref<Renderer>& look : std::exchange(s_Waiting, {}))
        if (look) look->enabled = true;
}

void _GameMainCommon::waitForKitchen()
{
    if (!m_InitSetFlag) {
        m_InitSetFlag = m_JustInitSetFlag = true;
        call(&MG_Main::showStage);
        call(&MG_Main::InitSet);
        if (s_GameMainObj) hideWaiting(s_GameMainObj->object->parent());

        const bool hasNoTimer = s_GameMainObj && (s_GameMainObj->GameStatusFlag & MG_Main::F_GAME_STATUS_NO_TIMER);
        TimeSystem::setClockDisp(!hasNoTimer && !zefaGameInfo::CHK_MENU_MODE_CHALLENGE());
        if (m_Stat != Stage::START_SET) return;
    }
    if (!hasKitchenHandedOver()) return;

    goTo(Stage::FADE_OUT_WAIT);
    m_JustStartSetFlag = true;
    showWaiting();
    call(&MG_Main::StartSet);
    zefaGameInfo::mgBgmPlayer();
    _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);
}

// An item that never lands is no reason not to play.
bool _GameMainCommon::hasKitchenHandedOver()
{
    if (m_KitchenCnt >= LIMIT_BROKEN_CNT || Menu_GameSelect::Is_End()) return true;
    if (!countTo(m_KitchenCnt, LIMIT_BROKEN_CNT)) return false;

    ktDebug::Notice("The kitchen does not hand over; the mini-game begins without it.");
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::MG_SELECT_END);
    return true;
}

void _GameMainCommon::waitForOpening()
{
    m_GameMainStat = MainState::MAIN;

    if (_MenuSystem::GET_CURTAIN_STATUS() != CURTAIN_MODE::OPEN || !hasKitchenHandedOver() || s_CountStopFlag) {
        if (countTo(m_Cnt, LIMIT_AFTER_WAIT_CNT)) giveUp("The mini-game's opening does not end.");
        return;
    }
    goTo(Stage::COUNT);
    if (s_clsMGCountDown) m_CountDownObj = copy(s_clsMGCountDown);
}

void _GameMainCommon::waitForCountDown()
{
    if (!m_CountDownObj) zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::RUN);
    if (zefaGameInfo::GET_MG_STATE() != MG_STATE_DEF::RUN) return;

    goTo(Stage::PLAY);
    MoveClock::Go();
    m_JustStartFlag = true;
    call(&MG_Main::JustStart);
}

void _GameMainCommon::watchTime()
{
    if (!TimeSystem::isLimitEnd() || !countTo(m_Cnt, LIMIT_AFTER_WAIT_CNT)) return;

    ktDebug::Warning("Time Over After  Not End!!! Forced End!!!");
    GameEndInit();
}

// A game that fails in every frame cannot end by itself, and it may have no clock that would end it.
void _GameMainCommon::runMainPhase()
{
    if (call(s_CountStopFlag ? &MG_Main::PreMainFunc : &MG_Main::MainFunc)) m_FaultCnt = 0;
    else if (countTo(m_FaultCnt, LIMIT_BROKEN_CNT)) giveUp("The mini-game fails in every frame.");
}

void _GameMainCommon::waitForGrade()
{
    if (const auto pause = std::exchange(m_PauseTask, {})) pause->SetClose();

    if (m_GradedFlag || !countTo(m_Cnt, LIMIT_AFTER_WAIT_CNT)) return;
    ktDebug::Notice("The mini-game gives no grade.");
    record(MINIGAMESCORE::BAD_ZERO);
}

// The player gets to the result, and from there on.
void _GameMainCommon::giveUp(std::string_view why)
{
    ktDebug::Notice(why);
    GameEndInit();
    if (!m_GradedFlag) record(MINIGAMESCORE::BAD_ZERO);
}

// ---- Asking

bool _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_ StatusCheckFlag)
{
    switch (StatusCheckFlag) {
    case GAME_STATUS_CHECK_::GAME_MOVE: return zefaGameInfo::GET_MG_STATE() == MG_STATE_DEF::RUN;
    case GAME_STATUS_CHECK_::GAME_END: return zefaGameInfo::GET_MG_STATE() >= MG_STATE_DEF::END;
    case GAME_STATUS_CHECK_::TIME_MOVE: return !TimeSystem::isLimitEnd();
    case GAME_STATUS_CHECK_::TIME_END: return TimeSystem::isLimitEnd() && CheckTimeEndTiming();
    case GAME_STATUS_CHECK_::TIME_END_TIMING_NOT_CHECK: return TimeSystem::isLimitEnd();
    }
    return false;
}

// ---- End and grade

void _GameMainCommon::GameEndInit()
{
    if (!s_GameCommonFunc || m_Stat == Stage::END_WAIT) return;

    goTo(Stage::END_WAIT);
    m_GameMainStat = MainState::END_WAIT;

    // For an end before the start: the countdown would set the game running again, and nobody would open the curtain.
    destroy(s_GameCommonFunc->m_CountDownObj);
    _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::OPEN);

    call(&MG_Main::quieten);
    if (!call(&MG_Main::ResultSet) && !s_GameCommonFunc->m_GradedFlag) GameResult(MINIGAMESCORE::BAD_ZERO);
}

void _GameMainCommon::GameResult(MINIGAMESCORE eScore)
{
    // The stroke that fills the bar may end the game before the bar has had its frame.
    for (const Ref<MG_Meter>& gauge : findComponents<MG_Meter>()) gauge->publish();

    if (MG_Count::CheckInitEnd()) eScore = GetScore_Ratio(float(MG_Count::getMgCntMaru()) / float(MG_Count::getMgCntMax()));
    else if (MG_Meter::NormaBarMax >= 1) eScore = GetScore_Ratio(float(MG_Meter::NormaBarTarget) / float(MG_Meter::NormaBarMax));
    record(eScore);
}

// Once only: a challenge would be measured against its own new record, and a late grade would take the scene back to its end.
void _GameMainCommon::record(MINIGAMESCORE grade)
{
    if (s_GameCommonFunc && std::exchange(s_GameCommonFunc->m_GradedFlag, true)) return;
    zefaGameInfo::setGameScore(grade);
}

MINIGAMESCORE _GameMainCommon::GetScore_Ratio(float in_ScoreRatio)
{
    if (in_ScoreRatio >= 1) return MINIGAMESCORE::GOOD;
    if (in_ScoreRatio >= 0.66f) return MINIGAMESCORE::NORMAL;
    return in_ScoreRatio >= 0.33f ? MINIGAMESCORE::BAD : MINIGAMESCORE::BAD_ZERO;
}

// ---- Badges and sounds

void _GameMainCommon::SetBouns(eMG_BONUS_PIC_TYPE in_ePicType, eMG_BONUS_MODE in_eMode, vec3 in_vec3Pos)
{
    if (!s_GameCommonFunc) return;

    const Ref<Object> badge = MG_Bonus::Entry(s_GameCommonFunc->s_clsBonus, in_ePicType, in_eMode);
    badge->position         = in_vec3Pos;
    s_BonusList.push_back(badge);
}

bool _GameMainCommon::CheckBonusAnimEnd()
{
    std::erase_if(s_BonusList, [](const Ref<Object>& badge) { return !badge; });
    return !s_GameCommonFunc || s_BonusList.empty();
}

void _GameMainCommon::SetOverSE() { SoundManager::playSEOnePitch(SE::SE_JYOUCHU_CANCEL, 0.5f); }

float _GameMainCommon::climb()
{
    constexpr float HIGHEST = 0.4f;    // above the usual pitch

    const bool  hasRow = MG_Count::CheckInitEnd();
    const float done   = float(hasRow ? MG_Count::getMgCntMaru() : MG_Meter::NormaBarTarget);
    const float whole  = float(hasRow ? MG_Count::getMgCntMax() : MG_Meter::NormaBarMax);
    return whole > 0 ? 1 + HIGHEST * progress(done, whole) : 1;
}

// ---- When the scene goes

void _GameMainCommon::destroyed()
{
    call(&MG_Main::Release);
    releaseWidgets();
    call(&MG_Main::leaveKitchen);

    // The next game must not inherit these.
    s_CountStopFlag = false;
    TimeSystem::setLimit(0);

    s_GameMainObj    = nullptr;
    s_GameCommonFunc = nullptr;
}

void _GameMainCommon::releaseWidgets()
{
    MG_Line::Finalize();
    MG_Meter::NormaBar_Clear();
    MG_Meter::Finalize();
    MG_Icon::Finalize();
    MG_Count::Release();
    MG_IngredName::ReleaseIngredNameTask();
    zefaKitchen::SetDefault();
    Tool_Common::ClearTextureBuffer();
    MG_NumberScore::Release();
    task_ChallengeCombo::Release();
    MoveClock::ReleaseChallengeMode();
}
