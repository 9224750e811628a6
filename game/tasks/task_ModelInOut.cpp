/*
 * Copies a template, swells and shrinks the copy in turn, then scales it to nothing. Two callbacks
 * hand the tween to each other while m_Stat is PULSING; after the last swelling frame() takes over
 * and walks the state on to DONE. The task lives on the copy, so releasing it destroys the copy
 * too.
 */
#include "game/tasks/task_ModelInOut.hpp"
#include "engine/movement/Tween.hpp"
#include "game/core/ktDebug.hpp"

CONTENT(task_ModelInOut);

constexpr float SWOLLEN        = 1.4f;
constexpr float SHRINK_SECONDS = 0.2f;

Ref<task_ModelInOut> task_ModelInOut::EntryCom(Ref<Object> targetObj, vec3 pos, vec3 scl, float frm, int cnt, bool kill)
{
    if (!targetObj) {
        ktDebug::Warning("task_ModelInOut.EntryCom() targetObj is null!");
        return {};
    }
    const Ref<Object> made = copy(targetObj, {}, pos);
    made->angles           = {};
    // Starting from nothing makes the first swelling, begun by start(), also the entrance.
    made->scale            = vec3(0);

    const auto task = made->add<task_ModelInOut>();
    task->m_vScale  = scl;
    task->m_Frm     = frm;
    task->m_Cnt     = cnt;
    task->m_bKill   = kill;
    return task;
}

Ref<task_ModelInOut> task_ModelInOut::Entry(Ref<Object> targetObj, vec3 pos, vec3 scl, float frm, int cnt)
{
    return EntryCom(targetObj, pos, scl, frm, cnt, false);
}

Ref<task_ModelInOut> task_ModelInOut::Entry(Ref<Object> targetObj, vec3 pos, vec3 scl, int cnt)
{
    return EntryCom(targetObj, pos, scl, FRAME_DEFAULT, cnt, false);
}

void task_ModelInOut::Entry_Kill(Ref<Object> targetObj, vec3 pos, vec3 scl)
{
    EntryCom(targetObj, pos, scl, FRAME_DEFAULT, CNT_DEFAULT, true);
}

void task_ModelInOut::callBack2() { scaleTo(object, m_vScale * SWOLLEN, m_Frm, Ease::LINEAR, {this, &task_ModelInOut::callBack}); }

void task_ModelInOut::callBack()
{
    // Counts swellings: 5 gives five swellings with four returns between them, and the copy
    // shrinks away from its swollen size. A count of 1 or less still swells once.
    if (--m_Cnt <= 0) m_Stat = SHRINK;
    else scaleTo(object, m_vScale, m_Frm, Ease::LINEAR, {this, &task_ModelInOut::callBack2});
}

void task_ModelInOut::frame()
{
    if (m_Stat == SHRINK) {
        scaleTo(object, vec3(0), SHRINK_SECONDS, Ease::LINEAR, {this, &task_ModelInOut::callBackEnd});
        // Leaving SHRINK at once keeps the next frame from starting the tween again.
        m_Stat = SHRINKING;
    } else if (m_Stat == ENDED) {
        // Without m_bKill the shrunken copy stays until the caller uses Release().
        if (m_bKill) Release();
        m_Stat = DONE;
    }
}
