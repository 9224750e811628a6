/*
 * Measures a finger's speed from its previous and current positions and sorts it into classes.
 * GetNowSpdLength() takes the difference in whole pixels and converts it, GetNowSpdLength_Div()
 * divides it by the frame's time and squares it, and GetNowSpd() picks the class.
 */
#include "game/tasks/taskSlideSpd.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck.hpp"

CONTENT(taskSlideSpd);

Ref<taskSlideSpd> taskSlideSpd::SetTask(Ref<Object> in_gobjGameObj, int in_UseTouchDataNo)
{
    const auto task = in_gobjGameObj->add<taskSlideSpd>();
    task->SetUseTouchDataNo(in_UseTouchDataNo);
    return task;
}

void taskSlideSpd::SetCheckStart()
{
    s_StartFlag = true;
    s_Pre = s_Now = ktTouchCheck::wholePixels(ktInput::GetTpDat(s_UseTouchDataNo).m_vec3Touch);
}

eTPSPEED taskSlideSpd::GetNowSpd(float MoveDis) const
{
    // The limits are squared to match the squared speed: at 20 pixels, 400 is not below 100 but is
    // below 900, hence MIN.
    const auto isBelow = [&](int speed) { return MoveDis < float(speed * speed); };
    if (MoveDis <= 0) return eTPSPEED::NONE;
    if (isBelow(SPD_LEN_AVOID)) return eTPSPEED::AVOID;
    if (isBelow(SPD_LEN_MIN)) return eTPSPEED::MIN;
    if (isBelow(SPD_LEN_NORMAL)) return eTPSPEED::NORMAL;
    return isBelow(SPD_LEN_FAST) ? eTPSPEED::FAST : eTPSPEED::MAX;
}

float taskSlideSpd::GetNowSpdLength()
{
    // The stored measurement stays as it was in this case.
    if (!ktInput::IsTpDat(s_UseTouchDataNo) || ktInput::IsTpDatJust(s_UseTouchDataNo)) return 0;

    s_Pre        = ktTouchCheck::wholePixels(ktInput::GetTpDatBf(s_UseTouchDataNo).m_vec3Touch);
    s_Now        = ktTouchCheck::wholePixels(ktInput::GetTpDat(s_UseTouchDataNo).m_vec3Touch);
    p_CheckMoveX = ktInputLength::ConvSameSpeedF(s_Now.x - s_Pre.x);
    p_CheckMoveY = ktInputLength::ConvSameSpeedF(s_Now.y - s_Pre.y);
    p_MoveDis    = GetNowSpdLength_Div(p_CheckMoveX, p_CheckMoveY);
    return p_MoveDis;
}

float taskSlideSpd::GetNowSpdLength_Div(float in_MoveX, float in_MoveY) const
{
    const vec2  move(in_MoveX, in_MoveY);
    const float length = ktSysDef::ktCOUNT_UP();
    // A frame without time must not become a divisor.
    if (move == vec2(0) || length <= 0) return 0;

    // All crawling counts alike.
    const float square = ktMath_Def::VEC2_SQUARE_LEN(move / length);
    // With the default limit of 10 this gives 5, which GetNowSpd() still classes as AVOID.
    return GetNowSpd(square) == eTPSPEED::AVOID ? float(SPD_LEN_AVOID) * 0.5f : square;
}
