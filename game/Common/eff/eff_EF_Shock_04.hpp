#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

// Three strokes fan out on one side.
class eff_EF_Shock_04 : public AnimatedEffect {
public:
    Ref<Animator> p_AnimData;

    static Ref<Object> SetInit(Template<> in_res, Ref<Object> in_AddObj, vec3 in_Pos, float in_MoveR);

    void start() override { watch(p_AnimData); }
};
