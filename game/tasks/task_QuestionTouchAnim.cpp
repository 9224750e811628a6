/*
 * Swells an object's scale around the size it had on entry, and removes itself after the last
 * pass.
 */
#include "game/tasks/task_QuestionTouchAnim.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_QuestionTouchAnim, s_AnimCnt, s_BaseScale, s_NowLoopNum);

Ref<task_QuestionTouchAnim> task_QuestionTouchAnim::SetInit(Ref<Object> in_SetObj)
{
    // A second entry in mid-pulse would take the swollen size as the base, so it is refused.
    if (in_SetObj->get<task_QuestionTouchAnim>()) return {};

    const auto hint   = in_SetObj->add<task_QuestionTouchAnim>();
    hint->s_BaseScale = in_SetObj->scale;
    return hint;
}

void task_QuestionTouchAnim::frame()
{
    const bool isOver = countTo(s_AnimCnt, ONE_ANIM_CNT);
    object->scale     = s_BaseScale * (1 + MOVE_SIZE * fullWave(progress(s_AnimCnt, ONE_ANIM_CNT)));
    if (!isOver) return;

    s_AnimCnt = 0;
    if (++s_NowLoopNum >= LOOP_NUM) destroy(this);
}
