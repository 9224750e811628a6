/*
 * Scales a model from its resting size towards a peak, over a counted number of frames. Entry()
 * reuses an effect already on the model and starts it over, so a model keeps one effect and one
 * resting size. frame() first lets any wait run out, then plays forward or, after Cancel(), counts
 * back down; both ways finish in end().
 */
#include "game/tasks/task_ModelScaleEffect.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_ModelScaleEffect);

Ref<task_ModelScaleEffect> task_ModelScaleEffect::Get_Component(Ref<Object> in_objModel)
{
    if (in_objModel) return in_objModel->get<task_ModelScaleEffect>();

    ktDebug::Warning("WARNING!! No Model!!");
    return {};
}

Ref<task_ModelScaleEffect> task_ModelScaleEffect::Entry(Ref<Object> in_objModel, bool in_AutoRelease)
{
    const auto running = Get_Component(in_objModel);
    if (!in_objModel) return {};

    // A running effect passes on its old peak, because the model's present scale may already be
    // swollen and would raise the peak with each call.
    return Entry(in_objModel, FRAME_DEF, running ? running->m_vec3Max : in_objModel->scale * VEC_MAX_DEF, eSCALE_EFFECT_MODE::ONE,
                 in_AutoRelease);
}

Ref<task_ModelScaleEffect> task_ModelScaleEffect::Entry(Ref<Object> in_objModel, float in_fFrame, vec3 in_vec3Max,
                                                        eSCALE_EFFECT_MODE in_eMode, bool in_AutoRelease)
{
    auto task = Get_Component(in_objModel);
    if (!in_objModel) return {};

    if (!task) {
        task              = in_objModel->add<task_ModelScaleEffect>();
        // Recorded only for a new task: taken again in mid-swell, the swollen size would become
        // the resting size.
        task->m_vec3Start = in_objModel->scale;
    }
    task->m_vec3Max      = in_vec3Max;
    task->m_fFrameMax    = in_fFrame;
    task->m_bAutoRelease = in_AutoRelease;
    task->Set_Mode(in_eMode, true);
    return task;
}

void task_ModelScaleEffect::Release(bool in_bKill, bool in_bScaleReset)
{
    // Without in_bKill a running effect plays to its finish, and end() then destroys the task.
    m_bAutoRelease = true;
    if (!in_bKill) return;

    if (in_bScaleReset) object->scale = m_vec3Start;
    destroy(this);
}

void task_ModelScaleEffect::Cancel(float in_fFrame)
{
    m_fFrameCancel = in_fFrame;
    // Scaled so that the way back begins at the present progress: at 0.5 with 10 frames the count
    // starts at 5, and 5 / 10 is 0.5 again.
    m_fCountCancel = Get_Per() * in_fFrame;
    m_iProc        = CANCELLING;
}

void task_ModelScaleEffect::Set_Mode(eSCALE_EFFECT_MODE in_eMode, bool in_bReset)
{
    m_eMode = in_eMode;
    if (!in_bReset) return;

    object->scale = m_vec3Start;
    m_fCount      = 0;
    m_iProc       = RUNNING;
}

void task_ModelScaleEffect::Set_Frame(float in_fFrame)
{
    m_fCount      = in_fFrame;
    const float t = progress(m_fCount, m_fFrameMax);
    switch (m_eMode) {
    case eSCALE_EFFECT_MODE::ONE: object->scale = m_vec3Start + (m_vec3Max - m_vec3Start) * halfWave(t); break;
    // Halving t covers only the first half of the curve that ONE runs through.
    case eSCALE_EFFECT_MODE::HALF: object->scale = m_vec3Start + (m_vec3Max - m_vec3Start) * halfWave(t / 2); break;
    default: object->scale = vec3(0); break;
    }
}

void task_ModelScaleEffect::frame()
{
    if (m_eMode == eSCALE_EFFECT_MODE::NONE) return;

    const float frames = ktSysDef::ktCOUNT_UP();
    if (m_fFrameWait > 0) {
        m_fFrameWait -= frames;
    } else if (m_iProc == RUNNING) {
        Set_Frame(m_fCount + frames);
        if (m_fCount >= m_fFrameMax) end();
    } else if (m_iProc == CANCELLING) {
        m_fCountCancel -= frames;
        // The test also avoids dividing by zero when the cancel was given 0 frames.
        Set_Per(m_fCountCancel > 0 ? m_fCountCancel / m_fFrameCancel : 0);
        if (m_fCountCancel <= 0) end();
    }
}

void task_ModelScaleEffect::end()
{
    m_iProc = ENDED;
    if (m_bAutoRelease) destroy(this);
}
