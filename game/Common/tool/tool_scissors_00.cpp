/*
 * Sends the animator a new state only when the scissors really change, and remembers the last step
 * for that.
 */
#include "game/Common/tool/tool_scissors_00.hpp"

CONTENT(tool_scissors_00, m_cmpLinkedAnimator, m_objLinkedCollider_TipSphere);

void tool_scissors_00::start()
{
    // Keeps a SetClose() that came before start().
    if (m_iProc == c_iProc_None) m_iProc = c_iProc_Open;
}

void tool_scissors_00::change(int step, int state)
{
    if (m_iProc == step) return;

    m_cmpLinkedAnimator->set("state", state);
    m_iProc = step;
}
