/*
 * Counts frames on a model and starts the effect at its current world position whenever the count
 * is full, so the first one comes after m_fFrame, not at once.
 */
#include "game/tasks/task_EffContinue.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktDebug.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_EffContinue);

Ref<task_EffContinue> task_EffContinue::Entry(Ref<Object> in_objModel, Ref<Object> in_resEffect, float in_fFrame)
{
    if (!in_objModel || !in_resEffect) {
        ktDebug::Warning(in_objModel ? "WARNING!! No Effect!!" : "WARNING!! No GameObject!!");
        return {};
    }
    const auto task   = in_objModel->add<task_EffContinue>();
    task->m_resEffect = in_resEffect;
    task->m_fFrame    = in_fFrame;
    return task;
}

void task_EffContinue::frame()
{
    // countTo() also advances the count, so it stands last: a pause leaves the count where it was.
    if (timeScale() == 0 || !m_resEffect || !countTo(m_fCount, m_fFrame)) return;

    m_fCount                 = 0;
    const Ref<Object> effect = ktParticle::Entry(m_resEffect, object->worldPosition(), true);
    ktParticle::SetLayer(effect, m_eLyaer);
    ktParticle::SetEmitterRatio(effect, m_fEmitterRatio);
}
