#include "game/tasks/task_IngredIn.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/task_Bofun.hpp"
#include <utility>

CONTENT(task_IngredIn);

constexpr vec3 SQUASHED{1.5f, 0.5f, 1.5f};

Ref<task_IngredIn> task_IngredIn::EntryCom(Ref<Object> targetObj, float startY, SE seFall, SE seScale, bool bFall, bool bKill)
{
    if (!targetObj) {
        ktDebug::Warning("task_IngredIn.EntryCom() targetObj is null!");
        return {};
    }
    const auto task   = targetObj->add<task_IngredIn>();
    task->m_Org       = targetObj->scale;
    task->m_name      = task_Bofun::GenaratedID();
    task->m_seScale   = seScale;
    task->m_bFallOnly = bFall;
    task->m_bKill     = bKill;

    const float place = targetObj->position.y;
    targetObj->position.y += startY;
    targetObj->setActive(true);
    moveTo(targetObj, {KEEP, place, KEEP}, FallTime, Ease::QUINT_IN, {task.get(), &task_IngredIn::callBackFall}).named(task->m_name);
    if (seFall != SE::SE_NONE) SoundManager::playSE(seFall);
    return task;
}

void task_IngredIn::Release()
{
    stopMoving(object, m_name);
    destroy(this);
}

void task_IngredIn::callBackFall()
{
    if (m_bFallOnly) finish();
    else scaleTo(object, m_Org * SQUASHED, StretchTime, Ease::SINE_OUT, {this, &task_IngredIn::callBackScale}).named(m_name);

    std::exchange(m_CallBack, {})(this, object);
    if (m_seScale != SE::SE_NONE) SoundManager::playSE(m_seScale);
}

void task_IngredIn::callBackScale()
{
    scaleTo(object, m_Org, OrgScaleTime, Ease::ELASTIC_OUT, {this, &task_IngredIn::finish}).named(m_name);
}

void task_IngredIn::frame()
{
    if (m_bTerminate && m_bKill) destroy(this);
}
