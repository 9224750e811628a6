/*
 * Casts a ray from the camera through a touch and returns the first hit whose object was
 * registered with AddObject(). It gives null when there is no touch or no such hit, and the stored
 * hit position then stays that of the last success.
 */
#include "game/tasks/task_ModelTpNearest.hpp"
#include "engine/look/Camera.hpp"
#include "engine/touch/Collider.hpp"
#include "game/input/ktInput.hpp"
#include <algorithm>

CONTENT(task_ModelTpNearest);

Ref<task_ModelTpNearest> task_ModelTpNearest::Entry(Ref<Camera> cam, Ref<Object> addCompObj)
{
    const auto task   = addCompObj->add<task_ModelTpNearest>();
    task->m_cmpCamera = cam;
    return task;
}

Ref<Object> task_ModelTpNearest::GetTpObject()
{
    const TPData& tpd = m_bTpJust ? ktInput::GetTpDatJust(0) : ktInput::GetTpDat(0);
    return tpd.m_bTouchOn ? GetTpObject(tpd.m_vec3Touch) : nullptr;
}

Ref<Object> task_ModelTpNearest::GetTpObject(vec2 pos)
{
    for (const Hit& hit : castRay(m_cmpCamera->ray(pos), m_cmpCamera->farEnd)) {
        // Objects not registered are skipped rather than ending the search, so they do not hide a
        // registered one behind them.
        if (std::ranges::find(m_listEntryObject, hit.object) == m_listEntryObject.end()) continue;

        m_vec3HitPosition = hit.at;
        return hit.object;
    }
    return {};
}
