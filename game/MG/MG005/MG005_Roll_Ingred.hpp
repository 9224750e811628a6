// Spins its object about the upright axis. Each stir adds to the speed; left alone, it runs down.
#pragma once
#include "engine/Component.hpp"

class MG005_Roll_Ingred : public Component {
public:
    static constexpr float ONE_SPD      = 4;    // degrees in a 60th of a second, for each unit of speed
    static constexpr float SPD_DOWN_NUM = 0.25f;

    // 60ths of a second before it loses a step of speed: the first time, after that, and once it is as slow as SPD_DOWN_SLOW_SPD.
    static constexpr float SPD_DOWN_FIRST_CNT = 32, SPD_DOWN_CNT = 1, SPD_DOWN_SLOW_CNT = 10;
    static constexpr float SPD_DOWN_SLOW_SPD = 1;

    float GetSpd() const { return s_NowSpd; }    // above 0: clockwise, seen from above
    void  SetAddSpd(float AddSpd);
    void  SetSpdDownNum(float in_Num) { s_SpdDownNum = in_Num; }
    void  SetPicNo(int) {}    // the looks are task_ModelDispChange's
    void  Release() { destroy(object); }

    void start() override;
    void frame() override;

private:
    float timeToSlowDown() const;

    float s_NowSpd = 0, s_SpdDownCnt = 0, s_SpdDownNum = SPD_DOWN_NUM;
    bool  s_SpdDownFlag = false;    // it has begun to run down
};
