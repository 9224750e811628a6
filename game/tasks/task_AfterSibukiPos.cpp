/*
 * Waits, then applies one change to a particle object and removes itself. SetInit() stores the
 * request, and frame() counts up to the delay before acting on it.
 */
#include "game/tasks/task_AfterSibukiPos.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_AfterSibukiPos);

Ref<task_AfterSibukiPos> task_AfterSibukiPos::SetInit(Ref<Object> SibukiObj, Ref<Object> ParentObj, vec3 SibukiPos, bool PlayFlag,
                                                      float InCnt)
{
    const auto task   = newObject("task_AfterSibukiPos", ParentObj)->add<task_AfterSibukiPos>();
    task->s_SibukiObj = SibukiObj;
    task->s_SibukiPos = SibukiPos;
    task->s_PlayFlag  = PlayFlag;
    task->s_InCnt     = InCnt;
    return task;
}

void task_AfterSibukiPos::frame()
{
    // A delay of 0 is reached in the first frame.
    if (!countTo(s_Cnt, s_InCnt)) return;

    if (s_SibukiObj) {
        ktParticle::SetMaxParticlesNum(s_SibukiObj, s_PlayFlag ? MAX_PART_NUM : 0);
        if (s_PlayFlag) s_SibukiObj->position = s_SibukiPos;
    }
    // The task's object goes even when there was no splash to change.
    destroy(object);
}
