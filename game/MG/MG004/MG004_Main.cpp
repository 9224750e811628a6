#include "game/MG/MG004/MG004_Main.hpp"
#include "engine/content/Check.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_CommandBar.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Meter/MG_UpperIcon.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_PotSpoon.hpp"
#include "game/MG/MG004/MG004_FireControl.hpp"
#include "game/MG/MG004/MG004_InNabe.hpp"
#include "game/MG/MG004/MG004_KeepMix.hpp"
#include "game/MG/MG004/MG004_Put.hpp"
#include "game/MG/MG004/MG004_Tbl.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG004_Main, inherited<MG_StepTable>, c_fHurry, c_fPlayTimeMin, c_fEasyPlayTime, c_fEasyRoundTime, c_bHalfRounds,
        c_fLastDirectionFrame, c_fKogeWaitMax, c_fKogeSeDelay, c_fCameraMoveLength, c_vec3CameraMovePosition,
        filled(c_vec3PreIngredArrivePosition, 2), filled(t_IngredAppPositionTbl, 3), filled(m_cmpFailIcons, 3), m_objMeter, m_cmpYaji_Roll,
        m_cmpYaji_Arrive, m_cmpYaji_Bring, m_objKira, m_resDai);

static constexpr int MEATBALLS = 2, NOODLES = 3;

static const std::string POT_STEM = _Felmoch_Folder::MG004_PROPS + "MG004_InNabe_";

static const AskedFor s_pots(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    for (int variant = 0; variant <= MG004_Tbl::c_iVariantMax; ++variant) paths.push_back(fmt::format("{}{:02}", POT_STEM, variant));
    return paths;
});

// The time line is its clock.
MG004_Main::MG004_Main() : MG_StepTable({.highestVariant = MG004_Tbl::c_iVariantMax}) { GameStatusFlag = F_GAME_STATUS_NO_TIMER; }

// ---- Setting up

void MG004_Main::loadTemplates()
{
    m_Dish    = &MG004_Tbl::dish(m_iMgParameter);
    m_resNabe = variantTemplate(POT_STEM);

    const auto load = [this](const char* name) {
        if (name && !m_resPours.contains(name)) m_resPours[name] = needTemplate(_Orlundi_Folder::PUT_INGRED + name);
    };
    for (const char* name : m_Dish->m_Openers) load(name);
    for (const clsCommandOrderInfo& order : m_Dish->m_Orders)
        for (const char* name : order.m_Ingreds) load(name);
}

void MG004_Main::InitSet()
{
    m_cmpNabe = copy(m_resNabe, m_objMainParent, vec3(0))->need<MG004_InNabe>();
    if (m_cmpNabe->m_fNearer != 1) {
        const auto view = ktModel_CameraMain::Get_CameraInfoMove();    // the camera may still be on its way there
        ktModel_CameraMain::Set_MoveCameraInfo_MG(view.m_vec3Pos, view.m_vec3Rot, m_cmpNabe->m_fNearer * view.m_fLen);
    }
    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem(m_Dish->m_strToolItem, {m_cmpNabe->m_objNabe}, c_vec3ToolPosition);
}

void MG004_Main::prepareStage()
{
    m_DefCamera = ktMoveCamera::GetCameraData(p_Camera);

    const vec3 place = c_vec3Pos_CommandBar;
    m_cmpCommandBar  = MG_CommandBar::Entry(MG_Meter::Load(eMeterNo::MG_CommandBar), place.x, place.y, place.z)->need<MG_CommandBar>();
    m_cmpCommandBar->object->moveInto(m_objMainParent2D);
}

// ---- The opening

void MG004_Main::PreGameMain()
{
    if (m_iProc == c_iPreProc_WhiteWait) {
        if (isStageReady()) beginSimmering();
        return;
    }
    const bool isOver = countTo(m_fCounter, c_fFrm_Opening);
    pourOpeners();
    if (isOver) endOpening(c_iProc_Wait);
}

void MG004_Main::beginSimmering()
{
    SoundManager::playSE(c_seOtamaIn);
    m_cmpNabe->Initialize();
    m_cmpCommandBar->SetApp();
    for (const Ref<MG_UpperIcon>& icon : m_cmpFailIcons) icon->object->setActive(true);
    SetCommandBar();
    m_eNowPower = m_Dish->m_eFirstPower;
    m_cmpNabe->SetPower(m_eNowPower);
    for (int name = 0; name < int(m_Dish->m_bFoodName) + std::ssize(m_Dish->m_Openers); ++name) nameLater(name);
    m_iProc = c_iPreProc_WaitInIngred;
}

// Half a second apart. The last one still pours when the play begins.
void MG004_Main::pourOpeners()
{
    const size_t count = m_cmpOpeners.size();
    if (count < m_Dish->m_Openers.size() && m_fCounter >= c_fFrm_NextPour * float(count)) {
        const vec3 place = m_objMainParent->toWorld(c_vec3PreIngredArrivePosition[count]);
        m_cmpOpeners.push_back(MG_InIngredAnim::Entry_Com(pourTemplate(m_Dish->m_Openers[count]), place, true));
    }

    for (Ref<MG_InIngredAnim>& opener : m_cmpOpeners) {
        if (!opener || !opener->IsEnd_IntoIngred()) continue;
        m_cmpNabe->SetSuimenNextColor();
        opener = {};
    }
}

void MG004_Main::SetCommandBar()
{
    constexpr float PAUSE = 0.1f;    // between two orders, at least

    const float difficulty = byRank(c_fDifficulty_Easy, c_fDifficulty_Normal, c_fDifficulty_Hard);
    const float factor     = difficulty * c_fOrderTime_Adjust * ktSysDef::_FPS_UPDATE;
    const bool  isEasy     = byRank(true, false, false);
    float       wait = 0, busy = 0;
    for (const clsCommandOrderInfo& order : m_Dish->m_Orders) {
        float playTime = factor * std::max(order.m_fPlayTime, c_fPlayTimeMin);
        if (isEasy)
            playTime = std::max(playTime, ktSysDef::_FPS_UPDATE * std::max(c_fEasyPlayTime, c_fEasyRoundTime * float(order.m_iMixNum)));
        wait += std::max(factor * order.m_fAppTime, busy);
        busy = playTime + factor * PAUSE;
        m_cmpCommandBar->zefaSetCmdBarCommand(order.m_iOrder, int(wait), int(c_fMoveTime), playTime);
    }
    m_cmpCommandBar->zefaSetExecSoundCmd(true);
}

// ---- The play

void MG004_Main::playStep()
{
    m_cmpCommandBar->SetHurry(m_iProc == c_iProc_Wait ? c_fHurry : 1);
    pourOpeners();
    const auto mix = m_cmpCommand.as<MG004_KeepMix>();
    m_cmpNabe->m_cmpSpoon->SetRest(mix ? !mix->IsStirring() : m_iProc != c_iProc_Wait);

    switch (m_iProc) {
    case c_iProc_Wait: SetPlayProcess(); break;
    case c_iProc_Command: watchCommand(); break;
    case c_iProc_CameraReturn:
        if (releaseIfEnded(m_cmpMoveCamera)) m_iProc = c_iProc_Wait;
        break;

    case c_iProc_FailScorchWait:
        if (countTo(m_fCounter, c_fKogeWaitMax)) m_iProc = c_iProc_End;
        break;
    case c_iProc_FailOverflowApp:
        if (!releaseIfEnded(m_cmpMoveCamera)) break;
        SoundManager::playSEone(c_seOverFloaw);
        m_cmpNabe->SetSuimenOverFlow();
        m_iProc = c_iProc_FailOverflowWait;
        break;
    case c_iProc_FailOverflowWait:
        if (m_cmpNabe->IsEnd()) m_iProc = c_iProc_End;
        break;

    case c_iProc_LastDirectionWaitCam:
        if (!releaseIfEnded(m_cmpMoveCamera)) break;
        m_objKira->SetDispStart();
        m_cmpNabe->Wink();
        m_fCounter = 0;
        m_iProc    = c_iProc_LastDirectionWaitEff;
        break;
    case c_iProc_LastDirectionWaitEff:
        if (countTo(m_fCounter, c_fLastDirectionFrame)) m_iProc = c_iProc_End;
        break;
    }
    WatchFirePower();
}

void MG004_Main::SetPlayProcess()
{
    m_iNowOrder = m_cmpCommandBar->zefaGetNowCmdBarCommandNo();
    if (m_cmpCommandBar->IsExhausted()) return beginLastLook();
    if (m_iNowOrder == MG_CommandBar::ACTIVE_NONE) return;

    const clsCommandOrderInfo& order = m_Dish->m_Orders[size_t(m_iNowOrder)];
    switch (order.m_iOrder) {
    case MG_CommandBar::eZEFA_CMD_ICON_STIR: m_cmpCommand = object->add<MG004_KeepMix>(); break;
    case MG_CommandBar::eZEFA_CMD_ICON_ENTER: m_cmpCommand = object->add<MG004_Put>(); break;
    case MG_CommandBar::eZEFA_CMD_ICON_END: return beginLastLook();
    default: m_cmpCommand = object->add<MG004_FireControl>(); break;
    }
    m_cmpCommand->Initialize(this, order);
    m_iProc = c_iProc_Command;
}

void MG004_Main::watchCommand()
{
    if (m_cmpCommandBar->zefaGetCurrentCmdNG()) countMiss();
    if (m_iProc != c_iProc_Command || !m_cmpCommand->IsEnd()) return;

    m_iProc = c_iProc_Wait;
    if (m_cmpCommand.as<MG004_FireControl>()) {
        m_cmpMoveCamera = ktMoveCamera::Entry(p_Camera, m_DefCamera, c_fCameraMoveFrame);
        m_iProc         = c_iProc_CameraReturn;
    }
    std::exchange(m_cmpCommand, {})->Release();
}

void MG004_Main::countMiss()
{
    const int missed = m_cmpCommandBar->zefaGetNowCmdBarCommandNo();
    m_cmpCommandBar->zefaSetCurrentCmdNG();
    m_cmpFailIcons[m_iFailCount]->SetJudgeIcon(_MG_UPPER_ICON_KIND_X_FACE);
    markWrong(m_cmpNabe->m_objSuimen);
    SoundManager::playSEone(c_seMiss);

    if (++m_iFailCount == c_iFailCountMax) return endInFailure();
    if (missed == m_iNowOrder) m_cmpCommand->SetFailure();
    else if (missed != MG_CommandBar::ACTIVE_NONE) takeIn(m_Dish->m_Orders[size_t(missed)]);    // the one before still went on
}

void MG004_Main::takeIn(const clsCommandOrderInfo& order)
{
    if (order.m_bChgColor) m_cmpNabe->SetSuimenNextColor();
    if (order.m_iBrings >= 0) m_cmpNabe->SetIngredApp(order.m_iBrings);
}

// What nobody stirs burns, and what is too hot boils over. Noodles can't burn.
void MG004_Main::endInFailure()
{
    m_cmpCommandBar->zefaStopCmdIcon();
    const bool isFire = bool(m_cmpCommand.as<MG004_FireControl>());
    if (const auto put = m_cmpCommand.as<MG004_Put>()) put->SetFailureAllEnd();
    else m_cmpCommand->SetFailure();

    m_fCounter = 0;
    m_bScorch  = !isFire && m_iMgParameter != NOODLES;
    if (m_bScorch) {
        m_cmpNabe->SetSuimenScorch();
        SoundManager::playSE(c_seGaaaan, false, 1, 1, c_fKogeSeDelay);
        m_iProc = c_iProc_FailScorchWait;
    } else {
        m_cmpMoveCamera = ktMoveCamera::Entry(p_Camera, m_DefCamera, c_fCameraMoveFrame);
        m_iProc         = c_iProc_FailOverflowApp;
    }
}

void MG004_Main::beginLastLook()
{
    m_cmpMoveCamera = moveCamera(c_fLastDirectionLength, c_vec3LastDirectionPosition, c_fCameraMoveFrame);
    task_ModelCircleJump::Entry(m_cmpCommandBar->object, c_vec3Pos_CommandBar, 0, c_fCameraMoveFrame, eCIRCLE_JUMP_DIR_U_Y, true);
    for (const Ref<MG_UpperIcon>& icon : m_cmpFailIcons) icon->object->setActive(false);
    if (m_iMgParameter == MEATBALLS) m_cmpNabe->SetSuimenNextColor();
    m_cmpNabe->MakeFace();
    m_iProc = c_iProc_LastDirectionWaitCam;
}

// The stove's switch sets the flame by itself.
void MG004_Main::WatchFirePower()
{
    if (!stove() || stove()->GetNowPower() == m_eNowPower) return;

    m_eNowPower = stove()->GetNowPower();
    m_cmpNabe->SetPower(m_eNowPower);
}

void MG004_Main::ResultSet()
{
    if (m_bScorch) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    constexpr MINIGAMESCORE BY_MISSES[] = {MINIGAMESCORE::GOOD, MINIGAMESCORE::NORMAL, MINIGAMESCORE::BAD, MINIGAMESCORE::BAD_ZERO};
    _GameMainCommon::GameResult(BY_MISSES[m_iFailCount]);
}

// ---- For the orders

Ref<ktMoveCamera> MG004_Main::moveCamera(float distance, vec3 place, float frames)
{
    return ktMoveCamera::Entry(p_Camera, distance, m_objMainParent->toWorld(place), m_DefCamera.m_Vec3Rot, frames);
}

void MG004_Main::orderDone() { m_cmpCommandBar->zefaSetCurrentCmdOK(); }

void MG004_Main::praise()
{
    markRight(m_cmpNabe->m_objSuimen)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);    // no tick over the food
}
