// A tap on the flat of the knife crushes what lies under it.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"

class scr014_OnionCrash : public MG014_Special {
public:
    float P_Y_BEAT_START = 8, P_Y_BEAT_END = 3.7f;    // the knife before and after the blow
    vec3  HOUCHOU_ANGLE{0, 320, 90};
    float NOODLE_NEXT_MOVE_ANIM_CNT = 4;    // 60ths of a second, three times: the view shakes

    Ref<Object> p_Whole, p_Crushed;

private:
    Routine play() override;
};
