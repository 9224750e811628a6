// For a step that waits for a jump, a hop, a fade or a camera move:  if (releaseIfEnded(m_cmpMove)) m_iProc = c_iProc_Wait;
#pragma once
#include "engine/Component.hpp"

// True once the task has ended, and from then on: a step can wait for two things that end in different frames.
template <class Task> bool releaseIfEnded(Ref<Task>& task)
{
    if (!task) return true;

    bool hasEnded = false;
    if constexpr (requires { task->IsEnd(); }) hasEnded = task->IsEnd();
    else hasEnded = task->Get_End();

    if (!hasEnded) return false;

    const Ref<Task> over = std::exchange(task, {});
    if constexpr (requires { over->ReleaseTask(); }) over->ReleaseTask();
    else over->Release();
    return true;
}
