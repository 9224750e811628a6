#include "game/MG/MG090/MG090_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/MG/MG090/MG090_Catch.hpp"
#include "game/MG/MG090/MG090_Ingred.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_PanShake_Weak.hpp"

CONTENT(MG090_Burn, yellow, blue, blueEnd, yellowEnd);
CONTENT(MG090_Main, inherited<MG_StepTable>, filled(c_fTimeTbl, 2), c_fBurnCntMeterLimit, filled(c_clsBurns, 3), m_cmpLinkedYaji,
        m_cmpLinkedTouch, m_cmpLinkedTool, m_cmpLinkedCatchTool, m_objLinkedTpChecker, filled(m_cmpLinkedMeters, 2), m_cmpLinkedMGSmoke,
        m_clsCamera_End);

// ---- Setting up

void MG090_Main::loadTemplates()
{
    constexpr std::string_view EGG = "MG090_Ingred_01_01", BATTER = "ingred_in_07_00_Egg";

    m_Rules.timeLimit = c_fTimeTbl[m_iMgParameter];
    m_resIngred       = variantTemplate(_Felmoch_Folder::MG090_PROPS + "MG090_Ingred_");
    m_resInIngred     = needTemplate(isEgg() ? _Felmoch_Folder::MG090_PROPS + EGG : _Orlundi_Folder::PUT_INGRED + BATTER);
}

void MG090_Main::InitSet()
{
    makeIngred();
    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition);
    claimItem("MENU_GameSelect_Frypan00", {m_cmpLinkedTool->object}, c_vec3ToolPosition);
}

void MG090_Main::prepareStage()
{
    m_clsBurn = byRank(c_clsBurns);

    const auto share = [this](float count) { return count / c_fBurnCntMeterLimit; };
    for (int face = 0; face < m_cmpIngred->GetFaces(); ++face) {
        const Ref<MG_Meter>& meter = m_cmpLinkedMeters[face];
        meter->SetMaxAndBlink(int(c_fBurnCntMeterLimit));
        meter->SetYellow(share(m_clsBurn.yellow), share(m_clsBurn.yellowEnd - m_clsBurn.yellow));
        meter->SetBlue(share(m_clsBurn.blue), share(m_clsBurn.blueEnd - m_clsBurn.blue));
        meter->UseMeterIcon();
    }
    m_cmpLinkedCatchTool->SetParent2D(m_objMainParent2D);
}

void MG090_Main::makeIngred()
{
    m_cmpIngred = MG090_Ingred::Entry(m_resIngred, m_cmpLinkedTool->object, m_objMainParent, m_cmpLinkedCatchTool);
    m_cmpIngred->SetEarlier(m_iClearCount);
    m_fBurnCounts.assign(m_cmpIngred->GetFaces(), 0.f);
}

// ---- The opening, and the same for each further one: it is poured, and the plate comes

void MG090_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreEntryIngred: ProcPreEntryIngred(); break;
    case c_iProc_PreWaitIngredIn:
        if (hasIngredArrived()) endOpening(c_iProc_WaitInput);
        break;
    }
}

void MG090_Main::ProcPreEntryIngred()
{
    if (!isStageReady()) return;

    for (int face = 0; face < m_cmpIngred->GetFaces(); ++face) m_cmpLinkedMeters[face]->FadeIn(MG_Meter::METER_FADE_DEF);
    m_cmpLinkedTool->SetobjLinkedColliderAroundActive(true);
    m_cmpLinkedTool->SetObjLinkedMakuActive(!isEgg());    // its yellow would hide the yolk's
    m_cmpLinkedTool->SetCmpLinkedMakuActive(!isEgg());
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIDDLE);
    SoundManager::playLoopSE(c_seYakuLoop_Chu);
    m_cmpLinkedMGSmoke->SetStart();

    bringIngred();
    m_iProc = c_iProc_PreWaitIngredIn;
}

void MG090_Main::bringIngred()
{
    if (isEgg()) {
        constexpr vec3  FROM{0, 36, 0};
        constexpr float FALL_FRAMES = 20;
        m_objInIngred               = copy(m_resInIngred, m_objMainParent, FROM);
        m_cmpMove                   = task_ModelCircleJump::Entry(m_objInIngred, MG090_Ingred::c_vec3ArrivePosition, 0, FALL_FRAMES);
    } else {
        m_cmpInIngred = MG_InIngredAnim::Entry(m_resInIngred, c_vec3InIngredPosition_Pour);
    }
}

bool MG090_Main::hasPoured()
{
    if (m_cmpInIngred) return m_cmpInIngred->Get_InAnimStart();
    if (!releaseIfEnded(m_cmpMove)) return false;

    destroy(m_objInIngred);
    return true;
}

bool MG090_Main::hasIngredArrived()
{
    if (m_cmpIngred->IsPreWait()) {
        constexpr float DROP = 0.6f;    // an egg is as wide as that when it lands

        if (!hasPoured()) return false;
        m_cmpIngred->SetProcPreSpread(isEgg() ? DROP : 0);
        if (!m_cmpLinkedCatchTool->IsWait()) m_cmpLinkedCatchTool->SetProcMoveIn();
    }
    if (m_cmpInIngred) {
        if (!m_cmpInIngred->IsEnd()) return false;
        std::exchange(m_cmpInIngred, {})->Release();
    }
    return m_cmpIngred->IsWait() && m_cmpLinkedCatchTool->IsWait();
}

// ---- The play

void MG090_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_WaitInput: ProcWaitInput(); break;
    case c_iProc_PreIngredJumping: ProcPreIngredJumping(); break;
    case c_iProc_IngredJumping: ProcIngredJumping(); break;

    case c_iProc_SuccessWaitDirection: ProcSuccessWaitDirection(); break;
    case c_iProc_FailAwayWaitDirection: ProcFailAwayWaitDirection(); break;
    case c_iProc_FailNoBurnWaitDirection: ProcFailNoBurnWaitDirection(); break;
    case c_iProc_FailNoBurnWaitCatchEscape: ProcFailNoBurnWaitCatchEscape(); break;

    case c_iProc_ResetWaitCatchEscape: ProcResetWaitCatchEscape(); break;
    case c_iProc_ResetWaitIngredAndCatch: ProcResetWaitIngredAndCatch(); break;

    case c_iProc_ScorchWaitDirection: ProcScorchWaitDirection(); break;
    case c_iProc_ScorchWaitReset: ProcScorchWaitReset(); break;
    }
    m_cmpLinkedCatchTool->SetExpand(m_cmpIngred->IsJump() && IsBurnOk());
}

void MG090_Main::showDebugValues() const
{
    for (const float count : m_fBurnCounts) ktDebug_Font::Entry(fmt::format("burn : {}", count));
}

void MG090_Main::awaitToss()
{
    m_cmpInput_Line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_objLinkedTpChecker, c_fRot_InputLine, false);
    m_cmpInput_Line->ktPassLineCommandYaji(m_cmpLinkedYaji);
}

// ---- Frying and tossing

void MG090_Main::ProcWaitInput()
{
    watchPlate();
    if (m_cmpInput_Line->ktCheckLineCommand() != LINE_MOVE_FLAG_COMMAND) return fry();

    m_cmpInput_Line->ktReleaseLineCommandTask();
    m_cmpShakeWeak = task_PanShake_Weak::Entry(object, m_cmpLinkedTool->object);
    m_fCounter     = 0;
    beginAction(c_iProc_PreIngredJumping);
}

void MG090_Main::watchPlate()
{
    if (!m_cmpLinkedCatchTool->IsWait() || !m_cmpLinkedCatchTool->IsTouch()) return;

    m_cmpLinkedCatchTool->SetProcGoToCatch();
    m_cmpLinkedTouch->Change(INST_OUT);
}

bool MG090_Main::IsSideBurnOk() const { return m_fBurnCounts[m_cmpIngred->GetMode()] >= m_clsBurn.blue; }

bool MG090_Main::IsBurnOk() const
{
    return std::ranges::all_of(m_fBurnCounts, [this](float count) { return count >= m_clsBurn.blue; });
}

void MG090_Main::fry()
{
    const int face  = m_cmpIngred->GetMode();
    float&    count = m_fBurnCounts[face];

    count += c_fNum_AddCount * ktSysDef::ktCOUNT_UP();
    if (count >= m_clsBurn.yellowEnd) return scorch();

    m_cmpLinkedMeters[face]->SetTarget(int(count), 0);
    m_cmpIngred->SetBurnLevel(face, int(count >= m_clsBurn.yellow) + int(count >= m_clsBurn.blue));
}

void MG090_Main::ProcPreIngredJumping()
{
    watchPlate();
    if (!countTo(m_fCounter, c_fFrm_JumpDelay)) return;

    if (IsBurnOk()) m_cmpLinkedCatchTool->PointAt(m_cmpLinkedTouch);

    m_cmpIngred->SetProcJump();
    m_iProc = c_iProc_IngredJumping;
}

void MG090_Main::ProcIngredJumping()
{
    watchPlate();
    m_fCounter = 0;

    if (m_cmpIngred->IsPutOnEnd() && IsBurnOk()) {
        markRight(m_cmpIngred->object);
        MG_Count::plusMgCnt();
        if (++m_iClearCount == c_iClearCountMax) ktMoveCamera::Entry_Kill(p_Camera, m_clsCamera_End, c_fFrm_WaitEffect);
        m_iProc = c_iProc_SuccessWaitDirection;
    } else if (m_cmpIngred->IsPutOnEnd()) {
        markMishap(m_cmpIngred->object);
        m_iProc = c_iProc_FailNoBurnWaitDirection;
    } else if (m_cmpIngred->IsFlyingAwayEnd()) {
        markMishap(m_cmpLinkedTool->object);
        m_iProc = c_iProc_FailAwayWaitDirection;
    } else if (m_cmpIngred->IsWait() && releaseIfEnded(m_cmpShakeWeak)) {
        m_cmpLinkedTouch->Change(INST_OUT);
        awaitToss();
        endAction(c_iProc_WaitInput);
    }
}

// ---- On the plate, or far from it

void MG090_Main::ProcSuccessWaitDirection()
{
    if (!countTo(m_fCounter, c_fFrm_WaitEffect)) return;
    if (m_iClearCount == c_iClearCountMax) return endAction(c_iProc_End);

    m_cmpLinkedCatchTool->SetProcEscape();
    m_iProc = c_iProc_ResetWaitCatchEscape;
}

void MG090_Main::ProcFailAwayWaitDirection()
{
    if (!countTo(m_fCounter, eff_Gusha::EFF_FRAME_DEF)) return;

    m_cmpLinkedCatchTool->SetProcEscape();
    replaceIngred();
}

void MG090_Main::ProcFailNoBurnWaitDirection()
{
    if (!countTo(m_fCounter, c_fFrm_WaitEffect)) return;

    m_cmpIngred->SetProcJumpEx();
    m_cmpLinkedCatchTool->SetProcReturnToWait();
    m_iProc = c_iProc_FailNoBurnWaitCatchEscape;
}

void MG090_Main::ProcFailNoBurnWaitCatchEscape()
{
    if (!m_cmpIngred->IsWait() || !m_cmpLinkedCatchTool->IsWait()) return;

    awaitToss();
    endAction(c_iProc_WaitInput);
}

// ---- The next one

void MG090_Main::ProcResetWaitCatchEscape()
{
    if (!m_cmpLinkedCatchTool->IsEnd()) return;

    m_cmpIngred->StayOnPlate();
    bringNext();
}

void MG090_Main::replaceIngred()
{
    m_cmpIngred->Release();
    bringNext();
}

void MG090_Main::bringNext()
{
    makeIngred();
    for (int face = 0; face < m_cmpIngred->GetFaces(); ++face) m_cmpLinkedMeters[face]->SetTarget(0, 0);
    bringIngred();
    m_iProc = c_iProc_ResetWaitIngredAndCatch;
}

void MG090_Main::ProcResetWaitIngredAndCatch()
{
    if (!hasIngredArrived()) return;

    awaitToss();
    endAction(c_iProc_WaitInput);
}

// ---- Burnt

void MG090_Main::scorch()
{
    m_cmpInput_Line->ktReleaseLineCommandTask();
    m_cmpLinkedMeters[m_cmpIngred->GetMode()]->SetTarget(int(c_fBurnCntMeterLimit), 2);
    m_cmpLinkedMGSmoke->SetScorch();
    m_cmpLinkedCatchTool->SetForceEscape();
    m_cmpIngred->SetScorch();
    SoundManager::playSEone(c_seKogeru);
    m_fCounter = 0;
    m_iProc    = c_iProc_ScorchWaitDirection;
}

void MG090_Main::ProcScorchWaitDirection()
{
    if (!countTo(m_fCounter, eff_PT_MGNormalSmoke::c_fWaitScorchFrame)) return;

    m_cmpIngred->SetProcEscape();
    m_iProc = c_iProc_ScorchWaitReset;
}

void MG090_Main::ProcScorchWaitReset()
{
    if (!m_cmpIngred->IsEnd()) return;

    m_cmpLinkedMGSmoke->SetNormal();
    replaceIngred();
}
