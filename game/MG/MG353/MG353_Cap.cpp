#include "game/MG/MG353/MG353_Cap.hpp"
#include "game/Common/eff/eff_EF_Shock_00.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG353_Cap, m_objLinkedCap_Normal, m_objLinkedCap_Broken);

Ref<MG353_Cap> MG353_Cap::Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos)
{
    return copy(in_res, in_objParent, in_vec3Pos)->need<MG353_Cap>();
}

void MG353_Cap::SetSuccess()
{
    m_cmpMove = task_ModelCircleJump::Entry(object, c_vec3Pos_Flying, c_fHeight_Flying, c_fFrm_Flying);
    m_cmpMove->SetRotate(c_vec3Rot_Flying);
    SoundManager::playSE(c_seOk);
    m_iProc = c_iProc_Flying;
}

void MG353_Cap::SetFailure()
{
    m_objLinkedCap_Normal->setActive(false);
    m_objLinkedCap_Broken->setActive(true);

    const vec3 place = ktModel_Matrix::Get_ScreenTranse(object) + c_vec3Pos_EfShockStar;
    eff_EF_Shock_00::SetInit_NotStar(m_resEfShockStar, place, c_fRot_EfShockStar);
    SoundManager::playSE(c_seStrong);

    m_fCounter = 0;
    m_iProc    = c_iProc_WaitEffect;
}

void MG353_Cap::frame()
{
    switch (m_iProc) {
    case c_iProc_Flying: ProcFlying(); break;
    case c_iProc_WaitEffect:
        if (countTo(m_fCounter, c_fFrm_WaitEffect)) m_iProc = c_iProc_End;
        break;
    }
}

void MG353_Cap::ProcFlying()
{
    constexpr float SHRINK_FRAMES = 8;

    if (!releaseIfEnded(m_cmpMove)) return;

    // Its flight ends in the air.
    task_CellFade::EntryTask_Kill(object, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, SHRINK_FRAMES);
    m_iProc = c_iProc_End;
}
