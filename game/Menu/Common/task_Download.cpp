#include "game/Menu/Common/task_Download.hpp"
#include "game/Menu/Common/task_ServerError.hpp"
#include "game/tasks/task_Loading.hpp"

CONTENT(task_Download);

Ref<task_Download> task_Download::Entry(Ref<Object> objOya, Template<> resLoading, Template<> resError, Call<> funcBegin, Poll funcPoll)
{
    const auto task = newObject("Download", objOya)->add<task_Download>();
    run(task, task->fetch(resLoading, resError, funcBegin, funcPoll));
    return task;
}

Routine task_Download::fetch(Template<> resLoading, Template<> resError, Call<> funcBegin, Poll funcPoll)
{
    Ref<task_Loading> mark;
    if (resLoading) mark = task_Loading::EntryLoading(resLoading, object);
    while (mark && !mark->IsEnd()) co_await nextFrame();

    funcBegin();
    while (!HasArrived() && !HasFailed()) {
        co_await nextFrame();
        m_eState = funcPoll();
    }
    if (HasArrived()) co_return;

    if (mark) {
        mark->SetFadeOut();
        while (!mark->IsEnd()) co_await nextFrame();
        mark->Release();
    }
    while (!m_bTell) co_await nextFrame();

    const auto error = task_ServerError::EntryError(resError, task_ServerError::LoadError(), object);
    while (!error->IsEnd()) co_await nextFrame();
    m_bEnd = true;
}
