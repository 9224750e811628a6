/*
 * Declares a ring that is set up once through SetInit and then drives itself through frame() until
 * it destroys its object.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

// A ring opens, throbs once and fades while it widens.
class eff_EF_Shock_02 : public Component {
public:
    static constexpr float SIZE_MOVE_CNT_DEF = ktSysDef::ktCHG_FPS60(20);
    static constexpr float OUT_CNT_DEF       = ktSysDef::ktCHG_FPS60(20);

    static Ref<eff_EF_Shock_02> SetInit(Template<> in_res, Ref<Object> in_AddObj, vec3 in_Pos, vec3 in_EffectSize,
                                        float in_SizeMoveCntMax = SIZE_MOVE_CNT_DEF, float in_OutCntMax = OUT_CNT_DEF);

    void frame() override;

private:
    enum : int { OPEN = 0, THROB = 1, FADE = 2, ENDED = 99 };

    void open();
    void throb();
    void widen();

    // open() and throb() clear it before they hand on, so each step counts from 0.
    float s_Cnt            = 0;
    int   s_MoveFlag       = OPEN;
    float s_SizeMoveCntMax = SIZE_MOVE_CNT_DEF, s_OutCntMax = OUT_CNT_DEF;
    vec3  s_EffectSize{1};
};
