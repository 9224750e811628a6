// Circle once to cut round the avocado, tap to knock out its stone, circle once more to spoon out the flesh.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class scr014_AvocadoCut : public MG014_Special {
public:
    int TOUCH_CHECK_R = 120;    // of a circle, on a screen 640 high

    // The knife's way, in 60ths of a second: it comes in, draws back after the first circle, rises over the stone and strikes.
    float FIRST_HOUCHOU_IN_CNT = 10, ROLL_END_ANIM_CNT = 40, PRE_SEED_ANIM_CNT = 20, SEED_BEAT_ANIM_CNT = 6;
    float P_X_FIRST_HOUCHOU_END = -5, P_Y_FIRST_HOUCHOU_END = 5, P_Z_FIRST_HOUCHOU_END = 0;
    float FIRST_HOUCHOU_R      = 90;    // it lies on its side until then
    float P_X_FIRST_ROLL_AFTER = -8;
    float P_X_BEAT = 0, P_Y_BEAT_START = 10, P_Y_BEAT_END = 5;

    Ref<Object> p_SkinObj;     // the upper half: it comes away after the first circle
    Ref<Object> p_SeedObj;     // the stone
    Ref<Object> p_UnderObj;    // the skin of the lower half: it stays behind when the flesh leaps out
    Ref<Object> p_FleshObj;
    Template<>  p_SkinToolData;    // the spoon

    float GetCommandEndRatio() const override { return float(m_Done) / 3; }

private:
    Routine play() override;
    Routine moveKnife(vec3 place, float lean, float frames);
    Routine circle(Ref<Object> turned, SE done);

    int m_Done = 0;    // gestures
};
