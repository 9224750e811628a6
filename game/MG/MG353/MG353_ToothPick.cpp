#include "game/MG/MG353/MG353_ToothPick.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_EF_Shock_02.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_Func.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG353_ToothPick, filled(c_fSpd_Slow, 3));

Ref<MG353_ToothPick> MG353_ToothPick::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, vec3 in_vec3Rot)
{
    const auto pick      = copy(in_res, in_objParent, in_vec3Pos)->need<MG353_ToothPick>();
    pick->object->angles = in_vec3Rot;
    pick->m_vec3Rotate   = in_vec3Rot;
    return pick;
}

void MG353_ToothPick::Initialize(Template<> in_resTool, Ref<MG_Line> in_cmpMGLine, Template<> in_resEfShock02, Template<> in_resEfBuruBuru,
                                 Ref<Object> in_objParent2D)
{
    m_objTool         = copy(in_resTool, object, vec3(0));
    m_objTool->angles = vec3(0);
    m_cmpMGLine       = in_cmpMGLine;
    m_resEfShock02    = in_resEfShock02;
    m_resEfBuruBuru   = in_resEfBuruBuru;
    m_objParent2D     = in_objParent2D;
}

void MG353_ToothPick::start() { m_cmpMove = task_ModelCircleJump::Entry(object, c_vec3Pos_GoStab, 0, c_fFrm_GoStab); }

void MG353_ToothPick::frame()
{
    switch (m_iProc) {
    case c_iProc_GoStab: ProcGoStab(); break;
    case c_iProc_WaitInput: ProcWaitInput(); break;
    case c_iProc_Rolling: ProcRolling(); break;
    case c_iProc_Shake: ProcShake(); break;
    }
}

void MG353_ToothPick::ProcGoStab()
{
    if (!releaseIfEnded(m_cmpMove)) return;

    const Ref<Object> ring = eff_EF_Shock_02::SetInit(m_resEfShock02, object, c_vec3Pos_Shock, c_vec3Scl_Shock)->object;
    ktModelUtil::SetLayer(ring, eSYS_LAYER_DEF::eL_DEFALUT, true);
    ring->angles = c_vec3Rot_Shock;

    SoundManager::playSE(c_seSasaru);
    m_iProc = c_iProc_Stabed;
}

void MG353_ToothPick::SetProcWaitInput()
{
    m_cmpInput = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(object, m_objTool, c_fRot_Input, false);
    m_cmpInput->SetStartSpdCheck();
    m_cmpInput->SetSlowestSpd(MG_Main::byRank(c_fSpd_Slow));
    m_cmpInput->ktPassLineCommandYaji(m_cmpMGLine);

    m_eResult = eTPSPEED_SIMPLE::NONE;
    m_iProc   = c_iProc_WaitInput;
}

void MG353_ToothPick::ProcWaitInput()
{
    if (m_cmpInput->ktCheckLineCommand() != SPD_LINE_MOVE_FLAG_COMMAND) return;

    m_eResult = m_cmpInput->GetCommandSpd_Simple();
    m_cmpInput->ktReleaseLineCommandTask();
    m_iProc = c_iProc_InputEnd;
}

void MG353_ToothPick::SetProcRolling(bool in_bFast)
{
    m_cmpMove = task_ModelCircleJump::Entry(object, c_vec3Pos_Rolling, 0, in_bFast ? c_fFrm_RollingFast : c_fFrm_Rolling);
    m_cmpMove->SetRotate(c_vec3Rot_Rolling);
    m_iProc = c_iProc_Rolling;
}

void MG353_ToothPick::ProcRolling()
{
    constexpr float FADE_FRAMES = 15;

    if (!releaseIfEnded(m_cmpMove)) return;

    // Nothing holds it any more, and it would hang in the air beside the bottle.
    task_CellFade::EntryTask_Kill(m_objTool, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FADE_FRAMES);
    m_iProc = c_iProc_End;
}

void MG353_ToothPick::SetProcShake()
{
    showShiver();
    task_Func::Entry_Frame(object, c_fFrm_Shake / 2, {this, &MG353_ToothPick::showShiver});

    m_fCounter = 0;
    m_iProc    = c_iProc_Shake;
}

void MG353_ToothPick::showShiver()
{
    const vec3 place = ktModel_Matrix::Get_ScreenTranse(object) + c_vec3Adjust_BuruBuru;
    eff_EF_BuruBuru::SetTask(m_objParent2D, m_resEfBuruBuru, place, c_fDiv_BuruBuru, c_fAngle_BuruBuru)->SetScale(c_vec3Scl_BuruBuru);
    SoundManager::playSE(c_seBuruBuru);
}

void MG353_ToothPick::ProcShake()
{
    const bool isOver = countTo(m_fCounter, c_fFrm_Shake);
    object->angles    = m_vec3Rotate + vec3(0, 0, c_fRot_Shake * fullWave(c_fNum_Shake * m_fCounter / c_fFrm_Shake));
    if (isOver) m_iProc = c_iProc_ShakeEnd;
}
