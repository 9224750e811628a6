#include "game/MG/MG090/MG090_Catch.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG090_Catch, m_resMGicon, m_resMGicon_Child);

void MG090_Catch::moveTo(vec3 place, float height, float frames, int step)
{
    SetStop();
    m_cmpMove = task_ModelCircleJump::Entry(object, place, height, frames);
    m_iProc   = step;
}

void MG090_Catch::SetStop()
{
    if (m_cmpMove) std::exchange(m_cmpMove, {})->Release();
    m_iProc = c_iProc_End;
}

void MG090_Catch::SetProcGoToCatch()
{
    moveTo(c_vec3Position_Catch, c_fHeight_Catch, c_fFrm_Catch, c_iProc_GoToCatch);
    SoundManager::playSEone(c_seMove);
}

void MG090_Catch::SetForceEscape()
{
    if (!IsWait()) moveTo(c_vec3Position_Play, 0, c_fFrm_ForceEscape, c_iProc_ReturnToWait);
}

void MG090_Catch::frame()
{
    switch (m_iProc) {
    case c_iProc_MoveIn:
    case c_iProc_ReturnToWait:
        if (!releaseIfEnded(m_cmpMove)) break;
        showIcon();
        m_iProc = c_iProc_Wait;
        break;
    case c_iProc_GoToCatch:
        if (!releaseIfEnded(m_cmpMove)) break;
        m_fCounter = 0;
        m_iProc    = c_iProc_WaitCatch;
        break;
    case c_iProc_WaitCatch:
        if (countTo(m_fCounter, c_fFrm_WaitCatch)) SetProcReturnToWait();
        break;
    case c_iProc_Escape:
        if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_End;
        break;
    }
}

// ---- The icon

void MG090_Catch::showIcon()
{
    m_cmpIcon = MG_Icon::GetComponent(MG_Icon::Entry(m_resMGicon, m_objParent2D, c_vec3Position_Icon));
    m_cmpIcon->SetIntoIcon(m_resMGicon_Child);
    m_cmpIcon->SetIntoIconExpandEnable(false);
}

void MG090_Catch::SetExpand(bool in_bPulse)
{
    if (!m_cmpIcon) return;

    m_cmpIcon->SetIntoIconExpandEnable(in_bPulse);
    m_cmpIcon->SetIntoIconWaitExpandFrame(c_fFrm_IconExpandNormal);
}

void MG090_Catch::PointAt(Ref<MG_Line> hand) const
{
    if (IsWait()) m_cmpIcon->PointAt(hand);
}

bool MG090_Catch::IsTouch() const { return m_cmpIcon && m_cmpIcon->pCheckIntoIcon(); }
