#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/Spawning.hpp"

NAMED_ENUM(eEFF_WATER_TYPE, _00_00)
NAMED_ENUM(eEFF_WATER_COLOR, DEF, EGG, CURRY, BOIL_WATER, RED_SAUCE, WHITE, SOURCE, PUDDING, CORN, WATER_TIME, MAX)
NAMED_ENUM(eEFF_WATER_MOVE_PAT, DEF, FALL_CURVE)

// A stream of something liquid. Its colour also says whether it dries up by itself.
class effPT_Water_EX : public Component {
public:
    static constexpr float WATER_OUT_SPD = 5;

    static Template<>  Load(eEFF_WATER_TYPE in_eType);
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_WATER_TYPE, eEFF_WATER_COLOR in_eColor,
                             eEFF_WATER_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static void        Release(Ref<Object> in_obj) { releaseEffect(in_obj); }

    void SetColor(eEFF_WATER_COLOR in_eColor);
    void SetStopFrame(float in_fFrame) { m_StopFrame = in_fFrame; }    // in the frame of the entry; 0: never
    void SetStopRelease();                                             // it dries up now, and goes with its last drop

    void frame() override;

private:
    enum : int { RUNNING = 0, DRIPPING = 20, DONE = 100 };

    int   m_iProc  = RUNNING;
    float m_fCount = 0, m_StopFrame = 0;
};
