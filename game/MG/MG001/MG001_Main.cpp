#include "game/MG/MG001/MG001_Main.hpp"
#include "engine/content/Check.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_Conro.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/MG001/MG001_Control.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Nikujiru.hpp"
#include "game/MG/MG001/MG001_PanCollision.hpp"
#include "game/MG/MG001/MG001_Push.hpp"
#include "game/MG/MG001/MG001_SauceIn.hpp"
#include "game/MG/MG001/MG001_Shake.hpp"
#include "game/MG/MG001/MG001_Turn.hpp"
#include "game/MG/MG001/MG001_tool_Fryturn.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktGesture.hpp"
#include "game/kitchen/zefaTimer.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <span>

CONTENT(MG001_Main, inherited<MG_StepTable>, c_vec3BohunPosition, c_vec3Pos_NikujiruInit, c_fMoveLimit, c_fPanShakeSpd, c_bSureFlight,
        c_bSetDown, c_vec3Pos_Timer, c_vec3Pos_Timer_Control, c_iMax_MeterShake, c_iMax_MeterPress, c_fGaaaanWait, c_fWaitBombFrame,
        m_resProgressIcon, m_resPtBohun, m_resEfGusha, m_objFrypan, m_objLinkedOil, m_objLinkFryturn, m_objLinkedTpChecker,
        m_objLinkedSpdChecker, m_objLinkedMeter_Shake, m_objLinkedMeter_Press, m_objLinkedMeter_Timer, m_cmpYaji_Slide, m_cmpYaji_Press,
        m_cmpYaji_S, m_cmpYaji_Speed, m_cmpYaji_SauceIn, m_objKira, m_cmpPtSmoke, m_cmpLinkedLightEx, m_Camera_Control, m_Camera_SauceIn);

using enum _eMG_PROGRESS_ICON_ORDER_DEF;

namespace {

struct MG001_PROGRESS_INFO {
    _eMG_PROGRESS_ICON_ORDER_DEF m_eProcKind;
    float                        m_fTime;    // seconds
};

constexpr MG001_PROGRESS_INFO HAMBURGER[] = {
    {_MOVE_PAN, 6}, {_PUSH, 8}, {_CHANGE, 12}, {_HEAT_CONTROL_MAX, 5}, {_CHANGE, 12}, {_MOVE_PAN, 6}, {_HEAT_CONTROL_NORMAL, 5},
    {_CHANGE, 12},
};
constexpr MG001_PROGRESS_INFO FILLET[] = {
    {_MOVE_PAN, 6}, {_CHANGE, 12},  {_HEAT_CONTROL_MAX, 5}, {_CHANGE, 12}, {_PUSH, 8}, {_MOVE_PAN, 6}, {_HEAT_CONTROL_NORMAL, 5},
    {_CHANGE, 12},  {_MOVE_PAN, 6}, {_CHANGE, 12},
};
constexpr MG001_PROGRESS_INFO TERIYAKI[] = {
    {_MOVE_PAN, 6}, {_CHANGE, 12},  {_HEAT_CONTROL_MAX, 5}, {_CHANGE, 12},
    {_SAUCE_IN, 5}, {_PUSH, 8},     {_MOVE_PAN, 6},         {_HEAT_CONTROL_NORMAL, 5},
    {_CHANGE, 12},  {_MOVE_PAN, 6}, {_CHANGE, 12},
};

struct FoodRow {
    std::span<const MG001_PROGRESS_INFO> steps;
    eMETER_SUB_ICON                      icon;    // at the press gauge
};

constexpr FoodRow FOODS[] = {
    {HAMBURGER, eMETER_SUB_ICON::SUB_9},
    {FILLET, eMETER_SUB_ICON::SUB_13},
    {HAMBURGER, eMETER_SUB_ICON::SUB_10},
    {TERIYAKI, eMETER_SUB_ICON::SUB_14},
};

enum : int { PATTY = 0, FISH = 1, STEAK = 2, CHICKEN = 3 };

std::string foodPath(int variant) { return _Felmoch_Folder::MG001_PROPS + fmt::format("MG001_Ingred_{:02}", variant); }
std::string juicePath(int variant) { return _Felmoch_Folder::MG001_PROPS + fmt::format("MG001_Nikujiru_{:02}", variant); }

const AskedFor s_foods(AskedFor::TEMPLATES, [] {
    return AskedFor::Paths{foodPath(PATTY), foodPath(FISH), foodPath(STEAK), foodPath(CHICKEN), juicePath(PATTY), juicePath(CHICKEN)};
});

}

// Its steps have timers of their own.
MG001_Main::MG001_Main() : MG_StepTable({.highestVariant = CHICKEN}) { GameStatusFlag = F_GAME_STATUS_NO_TIMER; }

// ---- Setting up

void MG001_Main::loadTemplates()
{
    m_resIngred = needTemplate(foodPath(m_iMgParameter));
    m_resBecha  = MG_RecoveryWipe::Load(BICHA_TYPE_::B26);
    if (m_iMgParameter == CHICKEN) m_resInIngred = needTemplate(_Orlundi_Folder::PUT_INGRED + "ingred_in_26_00_Oyster");
    if (m_iMgParameter == PATTY || m_iMgParameter == CHICKEN) m_resNikujiru = needTemplate(juicePath(m_iMgParameter));
}

void MG001_Main::InitSet()
{
    const Ref<Object> food = copy(m_resIngred, m_objMainParent, c_vec3Pos_IngredInit);
    food->setActive(false);
    m_cmpHumburg      = food->need<MG001_Humburg>();
    m_cmpPanCollision = m_objFrypan->getBelow<MG001_PanCollision>();

    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Frypan00", {m_objFrypan}, c_vec3ToolPosition);
}

void MG001_Main::prepareStage()
{
    ktGesture::EntryGesture();
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIN);
    m_cmpPtSmoke->SetUseSingleSmoke(false);
    m_cmpPtSmoke->SetStart();
    m_DefCamera = ktMoveCamera::GetCameraData(p_Camera);

    MG_ProgressIcon::Orders orders;
    for (const auto& step : FOODS[m_iMgParameter].steps) orders.push_back(step.m_eProcKind);
    m_objProgressIcon =
        MG_ProgressIcon::GetComponent(MG_ProgressIcon::Entry(m_resProgressIcon, orders, m_fProgressIconPosX, m_fProgressIconPosY));

    m_objLinkedMeter_Press->setSubIcon(MG_Meter::loadSubIcon(FOODS[m_iMgParameter].icon));
}

// ---- The opening

void MG001_Main::PreGameMain()
{
    if (m_iProc == c_iProc_PreFall) dropFood();
    else awaitLanding();
}

void MG001_Main::dropFood()
{
    if (!isStageReady()) return;

    m_cmpHumburg->object->setActive(true);
    SoundManager::playSE(c_seOchiru);

    greasePan();

    m_objLinkFryturn->object->setActive(true);
    MG_IngredMove::Entry(m_objLinkFryturn->object, eINGRED_MOVE_MODE::IN)->SetAutoKill();

    m_iProc = c_iProc_PreLanding;
}

void MG001_Main::greasePan()
{
    const auto        pan = m_objFrypan->need<tool_frypan_00_00>();
    const Ref<Object> oil = m_iMgParameter == PATTY ? m_objLinkedOil : pan->m_objLinkedMaku;
    oil->setActive(true);
    task_CellFade::EntryTask_Kill(oil, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fNikujiruAppFrame, 1, 1, 0, true, false,
                                  {this, [pan](Ref<task_CellFade>) { pan->SetCmpLinkedMakuActive(true); }});
}

void MG001_Main::awaitLanding()
{
    if (m_cmpPanCollision->GetHit() == _eMG001_PAN_HIT_DEF::_NONE) return;

    const Ref<Object> puff = ktParticle::Entry(m_resPtBohun, vec3(0), true);
    puff->moveInto(m_objMainParent);
    puff->position = c_vec3BohunPosition;
    ktParticle::SetEmitterScale(puff, c_fBohunScale);
    if (m_iMgParameter == PATTY) letJuiceRun();

    endOpening(c_iProc_Select);
}

// ---- The play

void MG001_Main::JustStart() { SoundManager::playLoopSE(c_seYakuLoop_Chu); }

void MG001_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_Select: beginNextStep(); break;
    case c_iProc_Play: watchStep(); break;

    case c_iProc_LastCameraMove:
        if (!releaseIfEnded(m_clsMoveCamera)) break;
        m_objKira->SetDispStart();
        m_iProc = c_iProc_LastDirection;
        break;
    case c_iProc_LastDirection:
        if (countTo(m_fWaitCounter, c_fWaitKiraMax)) m_iProc = c_iProc_End;
        break;

    case c_iProc_WaitScorchJump:
        if (!m_cmpHumburg->IsJumpEnd()) break;
        markMishap(m_cmpHumburg->object)->Set_SE(c_seGaaaan);
        m_fWaitCounter = 0;
        m_iProc        = c_iProc_WaitGaaaan;
        break;
    case c_iProc_WaitGaaaan:
        if (countTo(m_fWaitCounter, c_fGaaaanWait)) m_iProc = c_iProc_End;
        break;
    case c_iProc_WaitGusha:
        if (m_cmpEfGusha->IsEnd()) m_iProc = c_iProc_End;
        break;
    case c_iProc_WaitBomb:
        if (countTo(m_fWaitCounter, c_fWaitBombFrame)) m_iProc = c_iProc_End;
        break;
    }
}

_eMG_PROGRESS_ICON_ORDER_DEF MG001_Main::kindOfStep() const
{
    const auto steps = FOODS[m_iMgParameter].steps;
    return m_iNowOrder >= 0 && m_iNowOrder < std::ssize(steps) ? steps[size_t(m_iNowOrder)].m_eProcKind : _MAX;
}

bool MG001_Main::IsModeEx() const { return m_iMgParameter == PATTY && m_iNowOrder + 1 == std::ssize(FOODS[PATTY].steps); }

void MG001_Main::beginNextStep()
{
    ++m_iNowOrder;
    m_objProgressIcon->SetNextIcon();
    m_fWaitCounter = 0;

    const auto steps = FOODS[m_iMgParameter].steps;
    if (m_iNowOrder == std::ssize(steps)) return beginLastLook();

    m_cmpStep = makeStep(kindOfStep());
    m_cmpStep->Initialize(this, steps[size_t(m_iNowOrder)].m_fTime * byRank(c_fDifficulty_Easy, c_fDifficulty_Normal, c_fDifficulty_Hard));
    m_iProc = c_iProc_Play;
}

Ref<MG001_Step> MG001_Main::makeStep(_eMG_PROGRESS_ICON_ORDER_DEF kind)
{
    switch (kind) {
    case _MOVE_PAN: return object->add<MG001_Shake>();
    case _PUSH: return object->add<MG001_Push>();
    case _SAUCE_IN: return object->add<MG001_SauceIn>();
    case _CHANGE: return object->add<MG001_Turn>();
    default: {
        const auto control = object->add<MG001_Control>();
        control->SetTargetPower(_EFF_CONRO_POW_DEF(int(kind) - int(_HEAT_CONTROL_MIN) + int(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIN)));
        return control;
    }
    }
}

void MG001_Main::watchStep()
{
    if (m_cmpHumburg->IsOutRange()) return loseFood();
    if (m_cmpStep->IsTimeOver()) return beginScorch();
    if (!m_cmpStep->IsEnd()) return;

    const auto kind    = kindOfStep();
    const auto press   = m_cmpStep.as<MG001_Push>();
    const bool isBurst = press && !press->IsSuccess();
    releaseStep();
    if (isBurst) return spatter();

    m_bTurnOk |= kind == _CHANGE;
    const bool isPanAway = kind == _CHANGE || kind == _MOVE_PAN;
    if (isPanAway && m_iNowOrder + 1 < std::ssize(FOODS[m_iMgParameter].steps)) movePan(c_vec3PanMovePosition);
    m_iProc = c_iProc_Select;
}

void MG001_Main::letJuiceRun() { MG001_Nikujiru::Entry(m_resNikujiru, m_objFrypan, c_vec3Pos_NikujiruInit, m_cmpHumburg->object); }

void MG001_Main::releaseStep()
{
    m_cmpStep->Release();
    destroy(std::exchange(m_cmpStep, {}));
}

Ref<task_ModelCircleJump> MG001_Main::movePan(vec3 place, float frames)
{
    if (m_clsMovePan) m_clsMovePan->Release();
    m_clsMovePan = task_ModelCircleJump::Entry(m_objFrypan, m_objMainParent, place, 0, frames);
    m_clsMovePan->SetRotate_Near(vec3(0));
    return m_clsMovePan;
}

// ---- Done

void MG001_Main::beginLastLook()
{
    if (c_bSetDown) movePan(c_vec3PanMovePosition);
    const vec3 pan  = c_bSetDown ? m_objMainParent->toWorld(c_vec3PanMovePosition) : m_objFrypan->worldPosition();
    m_clsMoveCamera = ktMoveCamera::Entry(p_Camera, c_fMoveDistance, {pan.x, pan.y + 2, 0}, m_DefCamera.m_Vec3Rot, c_fCameraMoveFrame);
    m_iProc         = c_iProc_LastCameraMove;
}

// ---- Gone wrong

void MG001_Main::beginScorch()
{
    releaseStep();
    m_bTimeOver = m_bScorch = true;
    m_cmpHumburg->SetJump();
    m_cmpHumburg->SetScorch();
    m_cmpPtSmoke->SetScorch();
    m_iProc = c_iProc_WaitScorchJump;
}

void MG001_Main::loseFood()
{
    releaseStep();
    m_bTimeOver  = true;
    m_cmpEfGusha = markMishap(m_cmpHumburg->object);
    m_cmpEfGusha->Set_AutoRelease(false);
    m_iProc = c_iProc_WaitGusha;
}

void MG001_Main::spatter()
{
    m_bTimeOver = true;
    MG_RecoveryWipe::SetTask(p_Camera, m_cmpHumburg->object, m_resBecha)->SetGushaEffectData(m_resEfGusha);
    m_fWaitCounter = 0;
    m_iProc        = c_iProc_WaitBomb;
}

void MG001_Main::ResultSet()
{
    if (!m_bTimeOver) return _GameMainCommon::GameResult(MINIGAMESCORE::GOOD);

    if (m_bScorch) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    const int fried = m_cmpHumburg->GetBurnLevel_U() + m_cmpHumburg->GetBurnLevel_D();
    _GameMainCommon::GameResult(fried >= 3 ? MINIGAMESCORE::NORMAL : m_bTurnOk ? MINIGAMESCORE::BAD : MINIGAMESCORE::BAD_ZERO);
}
