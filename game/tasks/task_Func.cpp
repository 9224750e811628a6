/*
 * Holds a callback on an object and lets frame() try it until it reports done. Then m_iProc
 * becomes c_iProc_End, which blocks further calls, and with m_bAutoKill the component removes
 * itself. Without that it stays, so that IsEnd() can be asked until Release().
 */
#include "game/tasks/task_Func.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(task_Func);

void task_Func::Entry(Ref<Object> in_objHolder, Call<bool()> in_func) { in_objHolder->add<task_Func>()->m_funcCallBackRet = in_func; }

Ref<task_Func> task_Func::Entry_Frame(Ref<Object> in_objHolder, float in_fFrame, Call<> in_func, bool in_bAutoKill)
{
    const auto task      = in_objHolder->add<task_Func>();
    task->m_iMode        = c_iMode_Frame;
    task->m_funcCallBack = in_func;
    task->m_fFrame       = in_fFrame;
    task->m_bAutoKill    = in_bAutoKill;
    return task;
}

void task_Func::frame()
{
    if (IsEnd()) return;

    const bool isDone = m_iMode == c_iMode_Normal ? ProcExe_Normal() : ProcExe_Frame();
    if (!isDone) return;

    m_iProc = c_iProc_End;
    if (m_bAutoKill) Release();
}

bool task_Func::ProcExe_Normal()
{
    // An owner that has gone will never say yes.
    return !m_funcCallBackRet || m_funcCallBackRet();
}

bool task_Func::ProcExe_Frame()
{
    // The callback waits until the count is full, then runs once.
    if (!countTo(m_fCounter, m_fFrame)) return false;

    m_funcCallBack();
    return true;
}
