/*
 * Tilts the group in step with a frame count: a slap goes from 0 to -90 degrees about x, a removal
 * goes back to 0.
 */
#include "game/Common/tool/tool_tataki_00.hpp"

#include "game/tasks/Counting.hpp"

CONTENT(tool_tataki_00, OBJ_GROUP, OBJ_TOOL);

bool tool_tataki_00::runStep()
{
    const bool  arrived = countTo(m_fCount, FOOD_SLAP_FRAME);
    const float done    = m_fCount / FOOD_SLAP_FRAME;
    OBJ_GROUP->angles.x = FOOD_SLAP_ROT * (m_iProc == SLAP ? done : 1 - done);

    if (arrived) m_fCount = 0;
    return arrived;
}
