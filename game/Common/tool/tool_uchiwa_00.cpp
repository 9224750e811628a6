/*
 * Starts a fanning and counts its frames; the end is judged by that count, not by asking the
 * animator.
 */
#include "game/Common/tool/tool_uchiwa_00.hpp"

#include "game/tasks/Counting.hpp"

CONTENT(tool_uchiwa_00, m_cmpLinkedAnimator);

void tool_uchiwa_00::StartAnimation()
{
    m_cmpLinkedAnimator->set("trigger");
    m_fCounter = 0;
    m_iProc    = c_iProc_Animation;
}

void tool_uchiwa_00::frame()
{
    if (m_iProc == c_iProc_Animation && countTo(m_fCounter, c_fFrm_AnimLength)) m_iProc = c_iProc_End;
}
