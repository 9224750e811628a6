/*
 * Turns a model with inertia: in each frame the wanted speed decays towards 0, the real speed
 * follows it, and the angle grows by the real speed.
 */
#include "game/tasks/task_ModelRolling.hpp"
#include "game/core/ktSysDef.hpp"
#include <algorithm>

CONTENT(task_ModelRolling);

static float approach(float value, float goal, float step)
{
    // The min and max stop at the goal, so a long frame cannot overshoot it.
    return value < goal ? std::min(value + step, goal) : std::max(value - step, goal);
}

Ref<task_ModelRolling> task_ModelRolling::Entry(Ref<Object> obj, int axis)
{
    const auto task = obj->add<task_ModelRolling>();
    task->m_iAxis   = axis;
    if (task->hasAxis()) task->m_fRotate = obj->angles[axis];
    return task;
}

void task_ModelRolling::frame()
{
    const float frames = ktSysDef::ktCOUNT_UP();
    // The limit is applied here, not in AddSpeed(), so pushes within one frame add up before they
    // are cut to 4 either way.
    m_fRollTarget      = std::clamp(approach(m_fRollTarget, 0, m_fRollDecrease * frames), -c_fRollSpdMaxDefault, c_fRollSpdMaxDefault);
    m_fRollSpeed       = approach(m_fRollSpeed, m_fRollTarget, m_fRollIncrease * frames);
    m_fRotate += m_fRollSpeed * frames;
    if (hasAxis()) object->angles[m_iAxis] = m_fRotate;
}
