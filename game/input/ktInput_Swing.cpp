/*
 * Follows the smoothed tilt along one axis through a small state machine: it waits for a lean
 * against the swing, then for a turn the other way within a time limit, then watches briefly for
 * the strongest class of speed. SetTask makes two objects, this one and the filter it reads, and
 * Release ends both. Nothing leads out of COMMAND, so another swing needs a new task.
 */
#include "game/input/ktInput_Swing.hpp"
#include "game/input/ktInput_Acc.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>
#include <cmath>

CONTENT(ktInput_Swing);

Ref<ktInput_Swing> ktInput_Swing::SetTask(ACC_SWING_TYPE SwingType)
{
    const auto        filter = ktInput_Acc::SetTask();    // first, so that it has this frame's reading when we ask
    const Ref<Object> holder = newObject("InputSwing");
    const auto        task   = holder->add<ktInput_Swing>();
    task->s_GameObj          = holder;
    task->s_AccTask          = filter;
    task->s_SwingType        = SwingType;
    return task;
}

void ktInput_Swing::Release()
{
    if (s_AccTask) s_AccTask->Release();
    destroy(s_GameObj);
}

float ktInput_Swing::GetSwingAcc(ACC_SWING_TYPE SwingType) const
{
    if (SwingType < ACC_SWING_TYPE::XP || SwingType > ACC_SWING_TYPE::ZM) return 0;
    // The types come in pairs for each axis, so halving gives the index: YM is 3, and 3 / 2 is 1,
    // which is y.
    return s_AccTask->GetNowAcc()[int(SwingType) / 2];
}

eTPSPEED ktInput_Swing::GetNowSpd(ACC_SWING_TYPE SwingType) const
{
    const float strength = std::abs(GetSwingAcc(SwingType));
    if (strength == 0) return eTPSPEED::NONE;
    if (strength < ACC_SPD_AVOID) return eTPSPEED::AVOID;
    if (strength < ACC_SPD_MIN) return eTPSPEED::MIN;
    if (strength < ACC_SPD_NORMAL) return eTPSPEED::NORMAL;
    if (strength < ACC_SPD_FAST) return eTPSPEED::FAST;
    return eTPSPEED::MAX;
}

eTPSPEED_SIMPLE ktInput_Swing::GetNowSpd_Simple(ACC_SWING_TYPE SwingType) const { return simpleSpeed(GetNowSpd(SwingType)); }

// The reading, above 0 in the direction of the swing.
float ktInput_Swing::forwards() const
{
    using enum ACC_SWING_TYPE;
    // X runs against the other two axes: an XP swing reads negative, so -0.3 becomes 0.3 forwards.
    const bool readsPositive = s_SwingType == XM || s_SwingType == YP || s_SwingType == ZP;
    return GetSwingAcc(s_SwingType) * (readsPositive ? 1 : -1);
}

void ktInput_Swing::frame()
{
    using enum ACC_SWING_MOVE_;
    switch (s_MoveFlag) {
    case INIT:
        if (forwards() >= -ACC_SPD_RESET) break;
        s_NowMaxSpd = eTPSPEED::NONE;
        s_Cnt       = 0;
        s_MoveFlag  = COMMAND_START_CHECK;
        break;
    case COMMAND_START_CHECK:
        if (forwards() > 0) {
            s_NowMaxSpd = GetNowSpd(s_SwingType);
            s_Cnt       = 0;
            s_MoveFlag  = COMMAND_END_CHECK;
        } else if (countTo(s_Cnt, SWING_RESET_CNT)) s_MoveFlag = INIT;
        break;
    case COMMAND_END_CHECK:
        if (forwards() > 0) s_NowMaxSpd = std::max(s_NowMaxSpd, GetNowSpd(s_SwingType));
        // No class is above MAX, so a swing that reaches it is done without waiting for the count.
        if (countTo(s_Cnt, SWING_CHECK_OK_CNT) || s_NowMaxSpd == eTPSPEED::MAX) s_MoveFlag = COMMAND;
        break;
    case COMMAND: break;
    }
}
