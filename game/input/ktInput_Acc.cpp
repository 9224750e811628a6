/*
 * Keeps a running blend of the tilt, seeded with a real reading so that it need not climb from
 * zero.
 */
#include "game/input/ktInput_Acc.hpp"
#include "engine/touch/Touch.hpp"

CONTENT(ktInput_Acc);

Ref<ktInput_Acc> ktInput_Acc::SetTask(Ref<Object>)
{
    const Ref<Object> holder = newObject("InputAcc");
    const auto        task   = holder->add<ktInput_Acc>();
    task->s_GameObj          = holder;
    task->s_NowAcc           = GetSwingVec();
    return task;
}

vec3 ktInput_Acc::GetSwingVec() { return tilt(); }

void ktInput_Acc::Release() { destroy(s_GameObj); }

void ktInput_Acc::start() { s_NowAcc = GetSwingVec(); }

// After a jump from 0 to 1 this gives 0.1, then 0.19: it goes by frames, not by time.
void ktInput_Acc::frame() { s_NowAcc = s_NowAcc * (1 - ACC_CHANGE_RATIO) + GetSwingVec() * ACC_CHANGE_RATIO; }
