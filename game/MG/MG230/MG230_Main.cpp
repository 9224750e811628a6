#include "game/MG/MG230/MG230_Main.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_Light.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/MG/MG230/MG230_Ingred.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/Common/Tween/ktTween.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_TimingTouch.hpp"

CONTENT(MG230_Main, inherited<MG_StepTable>, m_cmpLinkedLine_InIngred00, m_cmpLinkedLine_InIngred01, m_cmpLinkedLine_InIngred02,
        m_cmpLinkedRoll_InIngred, m_objLinked_TpRoll, m_objLinked_RollTool, m_cmpLinkedAreaKira, m_cmpLinkedMGSmoke, m_resPtLight,
        m_resPtKoge);

// ---- Setting up

void MG230_Main::loadTemplates()
{
    m_resIngred      = variantTemplate(_Felmoch_Folder::MG230_PROPS + "MG230_Ingred_");
    m_resTool_Pan    = needTemplate(_Felmoch_Folder::COM_TOOL_PROP + "tool_frypan_00_00");
    m_resInIngred    = needTemplate(_Orlundi_Folder::PUT_INGRED + "ingred_in_07_00_Egg");
    m_resTimingTouch = task_TimingTouch::Load();
}

void MG230_Main::InitSet()
{
    m_objWrist  = newObject("Wrist", m_objMainParent);
    m_objPan    = copy(m_resTool_Pan, m_objWrist, c_vec3PanPosition);
    m_cmpPan    = m_objPan->need<tool_frypan_00_00>();
    m_cmpIngred = MG230_Ingred::Entry(m_resIngred, m_objPan, c_vec3IngredPosition + c_vec3IngredLift);

    claimItem(foodItem(m_iMgParameter), {}, c_vec3ItemPosition, c_vec3ItemRotation, c_vec3ItemScale);
    claimItem("MENU_GameSelect_Frypan00", {m_objPan}, c_vec3ToolPosition, c_vec3ToolRotation, c_vec3ToolScale);
}

void MG230_Main::prepareStage()
{
    m_cmpPan->SetobjLinkedColliderAroundActive(true);
    m_cmpPan->SetObjLinkedMakuActive(true);
    m_cmpPan->SetCmpLinkedMakuActive(true);

    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_LOW);
    if (const auto knob = stove()) knob->SetConroUseReverseFire(true);
    SoundManager::playLoopSE(c_seYakuLoop);
}

// ---- The opening

void MG230_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreEntryIngred: ProcPreEntryIngred(); break;
    case c_iProc_PreWaitIngredIn: ProcPreWaitIngredIn(); break;
    }
}

void MG230_Main::ProcPreEntryIngred()
{
    if (!haveItemsLanded()) return;

    m_cmpInIngred = MG_InIngredAnim::Entry(m_resInIngred, c_vec3InIngredPosition);
    m_cmpInIngred->Get_Tool()->position += c_vec3InIngredLift;
    m_cmpInIngred->Set_AnimStart(false);
    m_cmpInIngred->Set_OutMove(false);
    m_iProc = c_iProc_PreWaitIngredIn;
}

void MG230_Main::ProcPreWaitIngredIn()
{
    if (m_cmpInIngred->IsEnd_MoveIn()) endOpening(c_iProc_WaitInIngredInput);
}

// ---- The play

void MG230_Main::JustStart() { awaitStroke(m_cmpInIngred->Get_Object(), c_fRot_InIngredInput, m_cmpLinkedLine_InIngred00); }

void MG230_Main::playStep()
{
    const bool waitsOnTheHeat = m_iProc == c_iProc_WaitStirInput || m_iProc == c_iProc_WaitFoldUpInput ||
                                m_iProc == c_iProc_WaitShiftBackInput || m_iProc == c_iProc_WaitTonTonInput;

    switch (m_iProc) {
    case c_iProc_WaitInIngredInput: ProcWaitInIngredInput(); break;
    case c_iProc_WaitInIngredOut: ProcWaitInIngredOut(); break;
    case c_iProc_WaitInIngred: ProcWaitInIngred(); break;

    case c_iProc_WaitStirInput: ProcWaitStirInput(); break;
    case c_iProc_WaitStirInputEfEnd: ProcWaitStirInputEfEnd(); break;

    case c_iProc_WaitRollHalfCameraMoveEnd: ProcWaitRollHalfCameraMoveEnd(); break;
    case c_iProc_WaitRollHalfEnd: ProcWaitRollHalfEnd(); break;
    case c_iProc_WaitFoldUpInput: ProcWaitFoldUpInput(); break;
    case c_iProc_WaitFoldUpWaitPan: ProcWaitFoldUpWaitPan(); break;
    case c_iProc_WaitFoldUpEnd: ProcWaitFoldUpEnd(); break;
    case c_iProc_WaitShiftBackInput: ProcWaitShiftBackInput(); break;
    case c_iProc_WaitShiftBackEnd: ProcWaitShiftBackEnd(); break;
    case c_iProc_WaitShiftBackEfEnd: ProcWaitShiftBackEfEnd(); break;

    case c_iProc_WaitTonTonInput: ProcWaitTonTonInput(); break;
    case c_iProc_WaitTonTonEnd: ProcWaitTonTonEnd(); break;
    case c_iProc_WaitTonTonTimingEnd: ProcWaitTonTonTimingEnd(); break;

    case c_iProc_CompDirectionCameraMove: ProcCompDirectionCameraMove(); break;
    case c_iProc_CompDirection: ProcCompDirection(); break;

    case c_iProc_PreScorchDirection: ProcPreScorchDirection(); break;
    case c_iProc_ScorchDirection: ProcScorchDirection(); break;
    }

    if (waitsOnTheHeat) ControlScorchCounter();
}

void MG230_Main::showDebugValues() const { ktDebug_Font::Entry(fmt::format("scorch : {}", m_fScorchCounter)); }

// Left alone, the marker would complain that nobody tapped.
void MG230_Main::stopPlay()
{
    if (m_cmpTimingTouch) m_cmpTimingTouch->SetForceDisApp();
}

// ---- Pouring

void MG230_Main::ProcWaitInIngredInput()
{
    if (!takeStroke()) return;

    m_cmpInIngred->Set_AnimStart(true);
    m_cmpIngred->SetProcSpread();
    SoundManager::playSE(c_seYakuOne);
    beginAction(c_iProc_WaitInIngredOut);
}

void MG230_Main::ProcWaitInIngredOut()
{
    if (!m_cmpInIngred->IsEnd_IntoIngred()) return;

    m_cmpMove = task_ModelCircleJump::Entry(m_cmpInIngred->Get_Object(), c_vec3InIngredOutPosition, 0, c_fFrm_InIngredOut);
    m_iProc   = c_iProc_WaitInIngred;
}

void MG230_Main::ProcWaitInIngred()
{
    if (!m_cmpIngred->IsProcStir() || !releaseIfEnded(m_cmpMove)) return;

    m_cmpInIngred->Release();
    m_cmpPan->SetObjLinkedMakuActive(false);
    m_cmpPan->SetCmpLinkedMakuActive(false);
    m_cmpLinkedMGSmoke->SetStart();

    m_cmpInput_Roll = ktTouchCheck_Roll::SetTask_Model(object, m_objLinked_TpRoll, false);
    m_cmpInput_Roll->ktSetRollCommandYaji(m_cmpLinkedRoll_InIngred);
    endAction(c_iProc_WaitStirInput);
}

// ---- Stirring

void MG230_Main::ProcWaitStirInput()
{
    if (!m_cmpIngred->IsProcStirEnd()) return stir();

    m_cmpInput_Roll->ktReleaseRollCommandTask();
    m_objLinked_RollTool->setActive(false);
    flash();
    ResetScorchCounter();

    ++m_iClearCnt;
    m_fCounter = 0;
    beginAction(c_iProc_WaitStirInputEfEnd);
}

void MG230_Main::stir()
{
    const ROLL_MOVE_FLAG_ status = m_cmpInput_Roll->kt_CheckRollCommandStatus();
    m_objLinked_RollTool->setActive(status != ROLL_MOVE_FLAG_NO_TOUCH);
    if (status == ROLL_MOVE_FLAG_NO_TOUCH) return;

    // The chopsticks go round with the finger. The screen's right is -x, its top -z.
    const float heading            = -m_cmpInput_Roll->ktGetRollCommandPicAngle(1) - 90;
    m_objLinked_RollTool->position = c_fLen_RollTool * vec3(ktMath_Def::SIN_DEG(heading), 0, ktMath_Def::COS_DEG(heading));
    if (status != ROLL_MOVE_FLAG_COMMAND) return;

    sizzle();
    ResetScorchCounter();

    const ROLL_CHECK_MUKI_ wayRound = m_cmpInput_Roll->kt_CheckRollAngle();
    if (wayRound != ROLL_CHECK_MUKI_STOP) m_cmpIngred->AddCount(wayRound == ROLL_CHECK_MUKI_R ? c_fAddStirPoint : -c_fAddStirPoint);
}

void MG230_Main::sizzle()
{
    if (!std::exchange(m_bStirSe, false)) return;

    SoundManager::playSE(c_seYakuOne);
    task_Func::Entry_Frame(object, c_fFrm_YakuOneInterval, {this, [this] { m_bStirSe = true; }});
}

void MG230_Main::ProcWaitStirInputEfEnd()
{
    if (!countTo(m_fCounter, c_fFrm_StirEfWait)) return;

    m_cmpMoveCamera =
        ktMoveCamera::Entry(p_Camera, c_fLen_CameraFoldUp, c_vec3Pos_CameraFoldUp, c_vec3Rot_CameraFoldUp, c_fFrm_CameraFoldUp);
    m_iProc = c_iProc_WaitRollHalfCameraMoveEnd;
}

// ---- Folding

void MG230_Main::ProcWaitRollHalfCameraMoveEnd()
{
    if (!releaseIfEnded(m_cmpMoveCamera)) return;

    m_cmpIngred->SetProcRollHalf(m_objLinked_RollTool);
    SoundManager::playSE(c_seSet);

    movePan(c_vec3RollHalfPanPosition, c_fFrm_RollHalfPanMove);
    m_cmpMove->SetRotate(c_vec3RollHalfPanRotation);
    m_iProc = c_iProc_WaitRollHalfEnd;
}

void MG230_Main::ProcWaitRollHalfEnd()
{
    if (!m_cmpIngred->IsProcRollHalfEnd() || !releaseIfEnded(m_cmpMove)) return;

    awaitStroke(m_cmpIngred->GetFoldUpPoint(), c_fRot_FoldUpInput, m_cmpLinkedLine_InIngred01);
    endAction(c_iProc_WaitFoldUpInput);
}

void MG230_Main::ProcWaitFoldUpInput()
{
    if (!takeStroke()) return;

    ResetScorchCounter();
    movePan(c_vec3PreFoldUpPanPosition, c_fFrm_PreFoldUpPanMove);
    task_ModelCircleJump::Entry(m_objWrist, {0, c_fLen_WristLift, 0}, 0, c_fFrm_PreFoldUpPanMove, eCIRCLE_JUMP_DIR_U_Y, true);
    clatter();
    beginAction(c_iProc_WaitFoldUpWaitPan);
}

void MG230_Main::ProcWaitFoldUpWaitPan()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    m_cmpIngred->SetProcFoldUp();

    // The pan's tilt reads 340, so by itself it only comes level. The whole turn is the wrist's: about its near rim, the pan would
    // swing down through the stove.
    movePan(c_vec3FoldUpPanPosition, c_fFrm_FoldUpPanMove);
    m_cmpMove->SetRotate(c_vec3FoldUpPanRotation);
    task_ModelCircleJump::Entry(m_objWrist, vec3(0), c_fLen_WristToss, c_fFrm_FoldUpPanMove, eCIRCLE_JUMP_DIR_U_Y, true)
        ->SetRotate(c_vec3FoldUpPanRotation);

    SoundManager::playSE(c_seFoldUp);
    m_iProc = c_iProc_WaitFoldUpEnd;
}

void MG230_Main::ProcWaitFoldUpEnd()
{
    if (!m_cmpIngred->IsProcFoldUpEnd() || !releaseIfEnded(m_cmpMove)) return;

    awaitStroke(m_cmpIngred->object, c_fRot_ShiftBack, m_cmpLinkedLine_InIngred02);
    endAction(c_iProc_WaitShiftBackInput);
}

void MG230_Main::ProcWaitShiftBackInput()
{
    if (!takeStroke()) return;

    m_cmpIngred->SetProcShiftBack();
    ResetScorchCounter();

    movePan(c_vec3ShiftBackPanPosition, c_fFrm_ShiftBackPanMove);
    m_cmpMove->SetRotate(c_vec3ShiftBackPanRotation);
    SoundManager::playSE(c_seShiftBack);
    clatter();
    beginAction(c_iProc_WaitShiftBackEnd);
}

void MG230_Main::ProcWaitShiftBackEnd()
{
    if (!m_cmpIngred->IsProcShiftBackEnd() || !releaseIfEnded(m_cmpMove)) return;

    flash();

    m_objLinked_RollTool->setParent(m_objMainParent);
    const vec3 outOfSight = m_objLinked_RollTool->position + vec3(0, c_fLen_RollToolOut, 0);
    task_ModelCircleJump::Entry(m_objLinked_RollTool, outOfSight, 0, c_fFrm_ShiftBackRollToolOut, eCIRCLE_JUMP_DIR_U_Y, true);

    m_fCounter = 0;
    m_iProc    = c_iProc_WaitShiftBackEfEnd;
}

void MG230_Main::ProcWaitShiftBackEfEnd()
{
    if (!countTo(m_fCounter, c_fFrm_ShiftBackEfWait)) return;

    ++m_iClearCnt;
    m_iTimingClearCnt = 0;
    m_cmpTimingTouch  = task_TimingTouch::Entry(m_resTimingTouch, m_objMainParent2D, c_vec3Pos_TimingTouch);
    sendMarker();
    endAction(c_iProc_WaitTonTonInput);
}

// ---- Tapping

void MG230_Main::ProcWaitTonTonInput()
{
    if (m_cmpTimingTouch->IsEnd()) {
        dropStreak();
        sendMarker();
    }
    if (!ktCommon::chkTPcellJust(m_cmpPan->m_objLinkedColliderAround)) return;

    if (m_cmpTimingTouch->IsWait()) knockPan();
    else missTap();
}

void MG230_Main::knockPan()
{
    const float timeFactor = c_fPara_TonTonTbl[c_iDifficulty_TonTonTbl[m_iTimingClearCnt]];

    m_cmpTimingTouch->SetForceDisApp();
    ResetScorchCounter();

    m_bTweenEnd = false;
    m_cmpTween  = ktTween::Initialize(m_objPan, false, true);
    m_cmpTween->RotateRelativeX(c_fRot_TonTonPanMove);
    m_cmpTween->InOutTime(c_fFrm_TonTonPanMove * timeFactor);
    m_cmpTween->LoopCount(1);
    m_cmpTween->CallBack({this, [this](Ref<ktTween>) { m_bTweenEnd = true; }});
    m_cmpTween->Execute();
    m_cmpIngred->SetProcPlayTonTon(timeFactor);

    SoundManager::playSE(c_seTouch);
    SoundManager::playSE(c_seTonTon);
    clatter();

    m_iTimingClearCnt = std::min(m_iTimingClearCnt + 1, int(std::size(c_iDifficulty_TonTonTbl)) - 1);
    beginAction(c_iProc_WaitTonTonEnd);
}

void MG230_Main::missTap()
{
    SoundManager::playSE(c_seMiss);
    dropStreak();
    m_cmpTimingTouch->SetForceDisApp();
    m_iProc = c_iProc_WaitTonTonTimingEnd;
}

// One level slower, and one good tap short of the level that it had.
void MG230_Main::dropStreak()
{
    const int level = c_iDifficulty_TonTonTbl[m_iTimingClearCnt];
    while (m_iTimingClearCnt > 0 && c_iDifficulty_TonTonTbl[m_iTimingClearCnt] == level) --m_iTimingClearCnt;
}

void MG230_Main::sendMarker() { m_cmpTimingTouch->SetApp(eTIMING_TOUCH_DIFFICULTY(c_iDifficulty_TonTonTbl[m_iTimingClearCnt])); }

void MG230_Main::ProcWaitTonTonEnd()
{
    if (!m_bTweenEnd) return;

    if (m_cmpIngred->IsEnd()) {
        m_cmpMoveCamera =
            ktMoveCamera::Entry(p_Camera, c_fCameraCompDistance, c_vec3CameraCompPosition, c_vec3CameraCompRotation, c_fFrm_CameraCompMove);
        ++m_iClearCnt;
        beginAction(c_iProc_CompDirectionCameraMove);
    } else if (m_cmpIngred->IsProcWaitTonTon()) {
        sendMarker();
        endAction(c_iProc_WaitTonTonInput);
    }
}

void MG230_Main::ProcWaitTonTonTimingEnd()
{
    if (!m_cmpTimingTouch->IsEnd()) return;

    sendMarker();
    m_iProc = c_iProc_WaitTonTonInput;
}

// ---- Done

void MG230_Main::ProcCompDirectionCameraMove()
{
    if (!releaseIfEnded(m_cmpMoveCamera)) return;

    m_cmpLinkedAreaKira->SetExecute();
    m_fCounter = 0;
    m_iProc    = c_iProc_CompDirection;
}

void MG230_Main::ProcCompDirection()
{
    if (countTo(m_fCounter, c_fFrm_CompDirection)) endAction(c_iProc_End);
}

void MG230_Main::ResultSet()
{
    if (m_bScorch) zefaGameInfo::SET_MG_ENDCOND(MINIGAME_ENDCOND_DEF::KOGE);
    _GameMainCommon::GameResult(gradeByThirds(m_iClearCnt, c_iClearMax));
}

// ---- Burnt

void MG230_Main::ControlScorchCounter()
{
    m_bScorch = countTo(m_fScorchCounter, c_fScorchCountMax);
    if (m_fScorchCounter >= c_fScorchCountMax / 2) m_cmpLinkedMGSmoke->SetPreScorch();
    if (!m_bScorch) return;

    m_cmpLinkedLine_InIngred00->Change(INST_OUT);
    if (m_cmpInput_Line) m_cmpInput_Line->ktReleaseLineCommandTask();
    if (m_cmpInput_Roll) m_cmpInput_Roll->ktReleaseRollCommandTask();
    stopPlay();
    beginAction(c_iProc_PreScorchDirection);
}

void MG230_Main::ResetScorchCounter()
{
    m_fScorchCounter = 0;
    m_cmpLinkedMGSmoke->SetNormal();
}

void MG230_Main::ProcPreScorchDirection()
{
    const Ref<Object> cloud = ktParticle::Entry(m_resPtKoge, vec3(0), true);
    cloud->moveInto(m_objMainParent);
    cloud->position = c_vec3PtKogePosition;

    m_cmpIngred->SetScorch();
    m_cmpLinkedMGSmoke->SetScorch();

    m_fCounter = 0;
    m_iProc    = c_iProc_ScorchDirection;
}

void MG230_Main::ProcScorchDirection()
{
    if (countTo(m_fCounter, c_fFrm_ScorchDirection)) endAction(c_iProc_End);
}

// ---- What several steps do

void MG230_Main::awaitStroke(Ref<Object> from, float angle, Ref<MG_Line> arrow)
{
    m_cmpInput_Line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, from, angle, false);
    m_cmpInput_Line->ktPassLineCommandYaji(arrow);
}

bool MG230_Main::takeStroke()
{
    if (m_cmpInput_Line->ktCheckLineCommand() != LINE_MOVE_FLAG_COMMAND) return false;

    m_cmpInput_Line->ktReleaseLineCommandTask();
    return true;
}

void MG230_Main::movePan(vec3 place, float frames)
{
    m_cmpMove = task_ModelCircleJump::Entry(m_objPan, place, 0, frames, eCIRCLE_JUMP_DIR_U_Y, false, true);
}

void MG230_Main::clatter() { SoundManager::playSEone(c_sePan, false, 2); }

void MG230_Main::flash() { eff_PT_Light::EntryLightSe(m_resPtLight, m_cmpIngred->object->worldPosition(), true); }
