#include "game/MG/MG005/MG005_Roll_Ingred.hpp"

#include "game/core/ktSysDef.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG005_Roll_Ingred);

void MG005_Roll_Ingred::SetAddSpd(float AddSpd)
{
    s_NowSpd += AddSpd;
    s_SpdDownCnt  = 0;
    s_SpdDownFlag = false;
}

void MG005_Roll_Ingred::start()
{
    if (const auto animator = object->get<Animator>()) ktModelAnim_Mecanim::SetSpeed(animator, 0);
}

void MG005_Roll_Ingred::frame()
{
    if (s_NowSpd == 0) {
        s_SpdDownCnt = 0;
        return;
    }
    object->angles.y += s_NowSpd * ONE_SPD * ktSysDef::ktCOUNT_UP();
    if (!countTo(s_SpdDownCnt, timeToSlowDown())) return;

    s_SpdDownCnt  = 0;
    s_SpdDownFlag = true;
    s_NowSpd      = std::abs(s_NowSpd) > s_SpdDownNum ? s_NowSpd - std::copysign(s_SpdDownNum, s_NowSpd) : 0;
}

float MG005_Roll_Ingred::timeToSlowDown() const
{
    if (!s_SpdDownFlag) return SPD_DOWN_FIRST_CNT;
    return std::abs(s_NowSpd) <= SPD_DOWN_SLOW_SPD ? SPD_DOWN_SLOW_CNT : SPD_DOWN_CNT;
}
