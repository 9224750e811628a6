/*
 * Checks an animator each frame until its state is over. Both Entry() forms end in Entry_Com(),
 * which may put the task on another object than the animated one.
 */
#include "game/tasks/task_AnimEndCallBack.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

CONTENT(task_AnimEndCallBack);

void task_AnimEndCallBack::Entry(Ref<Object> in_objAddObject, Ref<Object> in_objAnimObject, Call<> in_func)
{
    // Without an Animator no task is added, so in_func is not called.
    if (const auto animator = in_objAnimObject->get<Animator>()) Entry_Com(in_objAddObject, animator, in_func);
    else ktDebug::Warning("Animator is nothing!!!");
}

void task_AnimEndCallBack::Entry_Com(Ref<Object> in_objAddObject, Ref<Animator> in_cmpAnimator, Call<> in_func)
{
    const auto task      = in_objAddObject->add<task_AnimEndCallBack>();
    task->m_cmpAnimator  = in_cmpAnimator;
    task->m_funcCallBack = in_func;
}

void task_AnimEndCallBack::frame()
{
    if (!ktModelAnim_Mecanim::IsEnd(m_cmpAnimator, 0)) return;

    m_funcCallBack();
    destroy(this);
}
