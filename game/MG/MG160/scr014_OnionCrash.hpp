// A tap on the flat of the knife crushes what lies under it.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"

class scr014_OnionCrash : public MG014_Special {
public:
    float P_Y_BEAT_START = 8, P_Y_BEAT_END = 3.7f;    // the knife before and after the blow
    float BEAT_ANIM_CNT = 6;                          // 60ths of a second, as those below
    vec3  HOUCHOU_ANGLE{0, 320, 90};
    float NOODLE_NEXT_MOVE_ANIM_CNT = 4, CAMERA_WAVE_RATIO = 0.96f;    // three times so long the view shakes, less and less

    Ref<Object> p_Whole, p_Crushed;

private:
    Routine play() override;
};
