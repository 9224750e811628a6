/*
 * Turns the bowl to its tilt and back over a counted time; nothing moves while time stands still.
 */
#include "game/Common/tool/tool_bowl_02_00.hpp"

#include "game/tasks/Counting.hpp"

CONTENT(tool_bowl_02_00, LOCATER, COLLIDER);

void tool_bowl_02_00::frame()
{
    if (timeScale() == 0 || m_iProc == AT_REST) return;

    const float length  = TILT_FRAME / m_fSpeed;
    const bool  arrived = countTo(m_fCount, length);
    const float done    = progress(m_fCount, length);
    // Half way through, both directions give -45 degrees.
    object->setWorldAngles(TILT_ROT * (m_iProc == TILTING ? done : 1 - done));
    if (!arrived) return;

    m_fCount = 0;
    m_iProc  = AT_REST;
}
