// Circle once to cut round the avocado, tap to knock out its stone, circle once more to spoon out the flesh.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/Sound/SoundManagerTable.hpp"

class scr014_AvocadoCut : public MG014_Special {
public:
    int   TOUCH_CHECK_R         = 120;                                                         // of a circle, on a screen 640 high
    float P_X_FIRST_HOUCHOU_END = -5, P_Y_FIRST_HOUCHOU_END = 5, P_Z_FIRST_HOUCHOU_END = 0;    // the knife in the first one
    float FIRST_HOUCHOU_R = 90;                                                                // ... lies on its side

    Ref<Object> p_SkinObj;     // the upper half: it comes away after the first circle
    Ref<Object> p_SeedObj;     // the stone
    Ref<Object> p_UnderObj;    // the skin of the lower half: it stays behind when the flesh leaps out
    Ref<Object> p_FleshObj;
    Template<>  p_SkinToolData;    // the spoon

    float GetCommandEndRatio() const override { return float(m_Done) / 3; }

private:
    Routine play() override;
    Routine circle(Ref<Object> turned, float perTurn, SE done);

    int m_Done = 0;    // gestures
};
