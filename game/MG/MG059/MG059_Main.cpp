#include "game/MG/MG059/MG059_Main.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/tool/Board_Common.hpp"
#include "game/Common/tool/MG_bd_hakari_01.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/Common/tool/tool_bowl_00a.hpp"
#include "game/Common/tool/tool_hakari_00.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/MG059/MG059_Ingred_Measure.hpp"
#include "game/MG/MG059/MG059_Ingred_Put.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG059_Main, inherited<MG_StepTable>, m_cmpLinkedYaji, m_cmpLinkedTouch, m_cmpLinkedCompDirection, m_clsCamera_Play, m_clsCamera_End,
        c_fFrm_Hesitate, c_fFrm_EffectWait);

static constexpr int ICON = 0;    // its slot

// ---- Setting up

void MG059_Main::loadTemplates()
{
    m_clsInfo         = &MG059_Tbl::GetMG059UseIngredInfo(m_iMgParameter);
    m_Rules.timeLimit = m_clsInfo->m_fTimeLimit;
    m_Rules.quota     = int(m_clsInfo->m_clsIngreds.size());

    for (const MG059IngredInfo& ingred : m_clsInfo->m_clsIngreds) {
        m_resIngred_Measures.push_back(
            needTemplate(fmt::format("{}MG059_Ingred_Measure_{:02}", _Felmoch_Folder::MG059_PROPS, ingred.m_iFileNo)));
        m_resIngred_Icons.push_back(MG_Icon::LoadMGIconResource(ingred.m_eIcon));
    }
    m_resTool_Hakari      = Tool_Common::Load(eRES_TOOL_COMMON::tool_hakari_00);
    m_resTool_BowlMeasure = Tool_Common::Load(eRES_TOOL_COMMON::tool_bowl_00a);
    m_resBoard_Target     = Board_Common::Load(eRES_BOARD_DEF::MG_bd_hakari_01);
    m_resMGIconBase       = MG_Icon::LoadMGIconBase(eRES_MG_ICON_BASE_PROP::MG_Icon_01);
    if (m_clsInfo->m_bHaveMain) m_resTool_BowlPut = variantTemplate(_Felmoch_Folder::MG059_PROPS + "MG059_Ingred_Put_");

    const MOVE_CAMERA_PARA view = m_resTool_BowlPut ? m_resTool_BowlPut->need<MG059_Ingred_Put>()->m_clsCamera_Pour : m_clsCamera_Play;
    ktModel_CameraMain::Set_MoveCameraInfo_MG(view);
}

void MG059_Main::InitSet()
{
    m_cmpTool_Hakari = tool_hakari_00::Entry(m_resTool_Hakari, m_objMainParent, c_vec3PlayPosition_Hakari);
    makeBowl(m_resTool_BowlPut ? c_vec3OutPosition_BowlMeasure : c_vec3PlayPosition_BowlMeasure);
    if (m_resTool_BowlPut) m_cmpTool_Hakari->object->setActive(false);
    else claimScale();

    // What waits in the kitchen is the dish with what it holds; without one, it is the measuring bowl.
    Ref<Object> food = m_cmpTool_BowlMeasure->object;
    float       size = 1;
    if (m_resTool_BowlPut) {
        m_cmpIngred_Put = copy(m_resTool_BowlPut, m_objMainParent)->need<MG059_Ingred_Put>();
        food            = m_cmpIngred_Put->object;
        size /= m_cmpIngred_Put->m_fKitchenSize;
    }
    claimItem(foodItem(m_iMgParameter), {food}, food->worldPosition(), food->angles, vec3(size));
}

void MG059_Main::claimScale()
{
    const Ref<Object> scale = m_cmpTool_Hakari->object;
    scale->setActive(true);
    claimItem("MENU_GameSelect_hakari_00", {scale}, c_vec3PlayPosition_Hakari, vec3(0), scale->need("look")->scale);
}

void MG059_Main::prepareStage() { m_iProc = m_cmpIngred_Put ? c_iProc_PreAppIngredName : c_iProc_PreEntryIngred; }

// ---- The opening

void MG059_Main::PreGameMain()
{
    switch (m_iProc) {
    case c_iProc_PreEntryIngred: ProcPreEntryIngred(); break;
    case c_iProc_PreAppIngredName: ProcPreAppIngredName(); break;
    case c_iProc_PreWaitIngredName: ProcPreWaitIngredName(); break;
    case c_iProc_PreWaitIngredIn: ProcPreWaitIngredIn(); break;
    }
}

void MG059_Main::ProcPreEntryIngred()
{
    if (!isStageReady()) return;

    makeMeasure();
    endOpening(c_iProc_ReadyDispTarget);
}

void MG059_Main::ProcPreAppIngredName()
{
    if (!isStageReady()) return;

    claimScale();    // only now: on its way it crosses the dish's
    MG_IngredName::SetIngredName_RecpeTbl();
    m_fCounter = 0;
    m_iProc    = c_iProc_PreWaitIngredName;
}

void MG059_Main::ProcPreWaitIngredName()
{
    if (!countTo(m_fCounter, c_fFrm_WaitAppName) || !haveItemsLanded()) return;

    moveBowl(c_vec3PlayPosition_BowlMeasure, c_fFrm_PourMove);
    m_cmpCameraMove = ktMoveCamera::Entry(p_Camera, m_clsCamera_Play, c_fFrm_CamMove);
    m_iProc         = c_iProc_PreWaitIngredIn;
}

void MG059_Main::ProcPreWaitIngredIn()
{
    if (!releaseIfEnded(m_cmpMove) || !releaseIfEnded(m_cmpCameraMove)) return;

    SoundManager::playSE(c_seArrive);
    makeMeasure();
    endOpening(c_iProc_ReadyDispTarget);
}

// ---- The play

void MG059_Main::playStep()
{
    switch (m_iProc) {
    case c_iProc_ReadyDispTarget: ProcReadyDispTarget(); break;
    case c_iProc_WaitDispTarget: ProcWaitDispTarget(); break;
    case c_iProc_WaitInputIcon: ProcWaitInputIcon(); break;
    case c_iProc_WaitInputIconAndSlide: ProcWaitInputIconAndSlide(); break;

    case c_iProc_MoveToPourPosition: ProcMoveToPourPosition(); break;
    case c_iProc_WaitPrePourDirection: ProcWaitPrePourDirection(); break;
    case c_iProc_WaitPourDirection: ProcWaitPourDirection(); break;
    case c_iProc_WaitEffectDirection: ProcWaitEffectDirection(); break;

    case c_iProc_WaitMeasureEnd: ProcWaitMeasureEnd(); break;
    case c_iProc_WaitFailureDirection: ProcWaitFailureDirection(); break;
    case c_iProc_WaitOutDirection: ProcWaitOutDirection(); break;

    case c_iProc_WaitReturnPlayPosition: ProcWaitReturnPlayPosition(); break;
    case c_iProc_WaitBowlEscape: ProcWaitBowlEscape(); break;
    case c_iProc_WaitCompDirection:
        if (countTo(m_fCounter, eff_PT_AreaKira::c_fDefaultAppCountMax)) endAction(c_iProc_End);
        break;
    }
}

// It would still ask to be tapped behind the result.
void MG059_Main::stopPlay() { MG_Icon::CloseIntoIcon(ICON); }

void MG059_Main::makeBowl(vec3 place) { m_cmpTool_BowlMeasure = tool_bowl_00a::Entry(m_resTool_BowlMeasure, m_objMainParent, place); }

void MG059_Main::makeMeasure()
{
    const Ref<Object> bowl = m_cmpTool_BowlMeasure->GetObjLinkedAnimation_a00();
    m_cmpIngred_Measure    = MG059_Ingred_Measure::Entry(m_resIngred_Measures[m_iClearCount], bowl, nowIngred());
    m_iInputCount          = 0;
}

void MG059_Main::moveBowl(vec3 place, float frames)
{
    m_cmpMove = task_ModelCircleJump::Entry(m_cmpTool_BowlMeasure->object, place, c_fHeight_PourMove, frames);
}

// Whatever is still in it goes with it, and it comes back empty. Meanwhile one sees what is wanted next.
void MG059_Main::sendBowlOff()
{
    moveBowl(c_vec3OutPosition_BowlMeasure, c_fFrm_PourMove);
    showTarget();
    m_iProc = c_iProc_WaitOutDirection;
}

void MG059_Main::ProcWaitOutDirection()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    m_cmpIngred_Measure->Release();
    bringBowl();
}

void MG059_Main::bringBowl()
{
    moveBowl(c_vec3PlayPosition_BowlMeasure, c_fFrm_PourMove);
    m_iProc = c_iProc_WaitReturnPlayPosition;
}

void MG059_Main::ProcWaitReturnPlayPosition()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    SoundManager::playSE(c_seArrive);
    makeMeasure();
    m_iProc = c_iProc_WaitDispTarget;
}

// ---- Weighing

void MG059_Main::ProcReadyDispTarget()
{
    showTarget();
    m_iProc = c_iProc_WaitDispTarget;
}

void MG059_Main::showTarget()
{
    m_cmpBdTarget = MG_bd_hakari_01::Entry(m_resBoard_Target, m_objMainParent2D, c_vec3Position_Target, nowIngred().m_iGramMax);
    if (std::exchange(m_iPreOrder, m_iClearCount) != m_iClearCount)
        MG_IngredName::SetIngredName_RecpeTbl(nowIngred().m_eName, c_vec3Position_IngredName.x, c_vec3Position_IngredName.y);

    MG_Icon::Entry(ICON, m_resMGIconBase, c_vec3Position_MGIcon);
    MG_Icon::SetIntoIcon(ICON, m_resIngred_Icons[m_iClearCount]);
    MG_Icon::SetType(ICON, _MG_ICON_TYPE_NOT_PUSH);
    MG_Icon::DimWhileLocked(ICON);
    MG_Icon::SetJustTouch(ICON);
}

void MG059_Main::ProcWaitDispTarget()
{
    if (!m_cmpBdTarget->IsEnd()) return;

    m_cmpBdTarget->Release();
    MG_Icon::SetType(ICON, _MG_ICON_TYPE_ONLY_PUSH);
    MG_Icon::PointAt(ICON, m_cmpLinkedTouch);
    endAction(c_iProc_WaitInputIcon);
}

void MG059_Main::dropPortion()
{
    ++m_iInputCount;
    m_cmpIngred_Measure->SetFallIngred();
    m_cmpTool_Hakari->SetTarget(m_iInputCount * nowIngred().m_iGramOne);
    SoundManager::playSE(c_seOtosu);
}

void MG059_Main::ProcWaitInputIcon()
{
    if (!MG_Icon::CheckIntoIcon(ICON)) return;

    dropPortion();
    m_cmpLinkedTouch->Change(INST_IN_WAIT);
    if (m_iInputCount < nowIngred().tapsWanted()) return;

    m_cmpLinkedTouch->Change(INST_OUT);
    m_cmpTool_BowlMeasure->SetActive_ObjLinkedColliderAround(true);
    m_cmpInputSlide = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_cmpTool_BowlMeasure->object, c_fRot_InputSlide, false);
    m_cmpInputSlide->ktPassLineCommandYaji(m_cmpLinkedYaji);
    m_fCounter = 0;
    m_iProc    = c_iProc_WaitInputIconAndSlide;
}

void MG059_Main::ProcWaitInputIconAndSlide()
{
    const bool hasHesitated = countTo(m_fCounter, c_fFrm_Hesitate);
    if (ktCommon::chkTPcellJust(m_cmpTool_BowlMeasure->object)) SoundManager::playSE(c_seOKTouch);

    if (m_cmpInputSlide->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) {
        m_cmpTool_Hakari->SetTarget(0);
        SoundManager::playSE(c_seMove);
        if (m_cmpIngred_Put) {
            moveBowl(m_cmpIngred_Put->m_vec3PourPosition, c_fFrm_PourMove);
            m_cmpCameraMove = ktMoveCamera::Entry(p_Camera, m_cmpIngred_Put->m_clsCamera_Pour, c_fFrm_CamMove);
            endMeasuring(c_iProc_MoveToPourPosition);
        } else {
            MG_Count::plusMgCnt();
            markRight(m_cmpTool_BowlMeasure->object);
            moveBowl(c_vec3Pos_Measured[m_iClearCount], c_fFrm_EscapeMove);
            endMeasuring(c_iProc_WaitBowlEscape);
        }
    } else if (MG_Icon::CheckIntoIcon(ICON) && hasHesitated) {
        dropPortion();
        endMeasuring(c_iProc_WaitMeasureEnd);
    }
}

void MG059_Main::endMeasuring(int step)
{
    m_cmpInputSlide->ktReleaseLineCommandTask();
    m_cmpTool_BowlMeasure->SetActive_ObjLinkedColliderAround(false);
    MG_Icon::CloseIntoIcon(ICON);
    beginAction(step);
}

// ---- Right: the bowl stays beside the scale with what it holds, or empties itself into the dish

void MG059_Main::ProcWaitBowlEscape()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    SoundManager::playSE(c_seArrive);
    m_objMeasured.push_back(m_cmpTool_BowlMeasure->object);
    if (++m_iClearCount == m_Rules.quota) {
        hopIntoRows(this, m_objMeasured, m_objMainParent, {.columns = 2, .apart = c_vec3Apart_Measured});
        return showDone(m_clsCamera_End);
    }

    makeBowl(c_vec3OutPosition_BowlMeasure);
    showTarget();
    bringBowl();
}

void MG059_Main::ProcMoveToPourPosition()
{
    if (!releaseIfEnded(m_cmpMove) || !releaseIfEnded(m_cmpCameraMove)) return;

    SoundManager::playSE(nowIngred().m_bLiquid ? SE::SE_KYOTSU_MIZU_SOSOGU : SE::SE_KYOTSU_IRERU_KONA);
    m_cmpTool_BowlMeasure->SetProcPlay_a00();
    m_cmpIngred_Measure->SetPour();
    m_cmpIngred_Put->SetPour(m_iClearCount, m_cmpTool_BowlMeasure->GetObjLinkedAppPtLocate());
    m_fCounter = 0;
    m_iProc    = c_iProc_WaitPrePourDirection;
}

void MG059_Main::ProcWaitPrePourDirection()
{
    if (!countTo(m_fCounter, c_fFrm_PutIncrease)) return;

    m_cmpIngred_Put->SetIncrease(m_iClearCount);
    m_iProc = c_iProc_WaitPourDirection;
}

void MG059_Main::ProcWaitPourDirection()
{
    if (!m_cmpTool_BowlMeasure->IsEnd()) return;

    MG_Count::plusMgCnt();
    markRight(m_cmpIngred_Put->object);
    m_fCounter = 0;
    m_iProc    = c_iProc_WaitEffectDirection;
}

void MG059_Main::ProcWaitEffectDirection()
{
    if (!countTo(m_fCounter, c_fFrm_EffectWait)) return;

    if (++m_iClearCount < m_Rules.quota) {
        ktMoveCamera::Entry_Kill(p_Camera, m_clsCamera_Play, c_fFrm_CamMove);
        sendBowlOff();
    } else {
        moveBowl(c_vec3OutPosition_BowlMeasure, c_fFrm_PourMove);
        showDone(m_cmpIngred_Put->m_clsCamera_End);
    }
}

// The scale leaves the last picture to the food.
void MG059_Main::showDone(const MOVE_CAMERA_PARA& view)
{
    ktMoveCamera::Entry_Kill(p_Camera, view, c_fFrm_CamMove);
    task_ModelCircleJump::Entry(m_cmpTool_Hakari->object, c_vec3OutPosition_Hakari, c_fHeight_PourMove, c_fFrm_CamMove,
                                eCIRCLE_JUMP_DIR_U_Y, true);
    m_cmpLinkedCompDirection->SetExecute();
    m_fCounter = 0;
    m_iProc    = c_iProc_WaitCompDirection;
}

// ---- Too much

void MG059_Main::ProcWaitMeasureEnd()
{
    if (m_cmpIngred_Measure->IsFalling()) return;

    markWrong(m_cmpTool_BowlMeasure->object);
    m_fCounter = 0;
    m_iProc    = c_iProc_WaitFailureDirection;
}

void MG059_Main::ProcWaitFailureDirection()
{
    if (!countTo(m_fCounter, c_fFrm_EffectWait)) return;

    m_cmpTool_Hakari->SetTarget(0);
    SoundManager::playSE(c_seNGmove);
    sendBowlOff();
}
