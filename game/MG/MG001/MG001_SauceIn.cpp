#include "game/MG/MG001/MG001_SauceIn.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG001_SauceIn);

void MG001_SauceIn::prepare()
{
    moveCamera(m_cmpMain->m_Camera_SauceIn.m_fDistance, m_cmpMain->m_Camera_SauceIn.m_Vec3Pos);

    m_cmpInIngred = MG_InIngredAnim::Entry(m_cmpMain->m_resInIngred, c_vec3Pos_InIngredInit);
    m_cmpInIngred->Set_AnimStart(false);
    m_cmpInIngred->Set_InOutMove(false);
    slideBottle(c_vec3Pos_InIngredMove);
}

void MG001_SauceIn::slideBottle(vec3 place)
{
    m_cmpMove = task_ModelCircleJump::Entry(m_cmpInIngred->Get_Object(), place, 0, c_fFrm_InIngredMove);
}

void MG001_SauceIn::beginPlay()
{
    m_cmpInput = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, m_cmpInIngred->Get_Object(), c_fRot_Input, false);
    m_cmpInput->ktPassLineCommandYaji(m_cmpMain->m_cmpYaji_SauceIn);
}

void MG001_SauceIn::play()
{
    if (m_iProc == c_iProc_WaitInput) {
        if (m_cmpInput->ktCheckLineCommand() != LINE_MOVE_FLAG_COMMAND) return;

        m_cmpInput->ktReleaseLineCommandTask();
        m_cmpInIngred->Set_AnimStart(true);
        MG_IngredName::SetIngredName_RecpeTbl();
        m_iProc = c_iProc_Into;
    } else if (m_cmpInIngred->IsEnd_IntoIngred()) {
        slideBottle(c_vec3Pos_InIngredInit);
        m_cmpHumburg->AddBurnLv(true);
        m_cmpHumburg->AddBurnLv(false);
        m_cmpMain->letJuiceRun();
        succeed();
    }
}

bool MG001_SauceIn::isSettled() { return releaseIfEnded(m_cmpMove); }

void MG001_SauceIn::Release()
{
    MG001_Step::Release();
    m_cmpMain->m_cmpYaji_SauceIn->Change(INST_OUT);
    if (m_cmpInput) m_cmpInput->ktReleaseLineCommandTask();
    if (IsTimeOver()) slideBottle(c_vec3Pos_InIngredInit);
}
