/*
 * Scales an object from zero to the size it had on entry, with a named tween whose callback sets
 * m_bTerminate; frame() then removes the task if it was entered with bKill.
 */
#include "game/tasks/task_ToolIn.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/task_Bofun.hpp"

CONTENT(task_ToolIn);

Ref<task_ToolIn> task_ToolIn::EntryCom(Ref<Object> targetObj, SE se, bool bKill)
{
    if (!targetObj) {
        ktDebug::Warning("task_ToolIn.EntryCom() targetObj is null!");
        return {};
    }
    const auto task = targetObj->add<task_ToolIn>();
    task->m_name    = task_Bofun::GenaratedID();
    task->m_bKill   = bKill;

    // Read before the scale is zeroed, as this is where the tween ends.
    const vec3 size  = targetObj->scale;
    targetObj->scale = vec3(0);
    targetObj->setActive(true);
    scaleTo(targetObj, size, IN_SECONDS, Ease::ELASTIC_OUT, {task.get(), &task_ToolIn::callBack}).named(task->m_name);
    if (se != SE::SE_NONE) SoundManager::playSE(se);
    return task;
}

void task_ToolIn::Release()
{
    // The tween goes first, since its callback points at this task.
    stopMoving(object, m_name);
    destroy(this);
}

void task_ToolIn::frame()
{
    if (m_bTerminate && m_bKill) destroy(this);
}
