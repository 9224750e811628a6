/*
 * Declares a crack whose angle and speed are given at the spawn; start() applies the speed to its
 * animator.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

// A crack.
class eff_EF_Shock_05 : public AnimatedEffect {
public:
    Ref<Animator> m_ShockAnimator;
    float         m_Speed = 1;

    static void SetInit(Template<> in_res, vec3 in_Pos);    // at any angle
    static void SetInit(Template<> in_res, vec3 in_Pos, float in_Rot, float in_Speed = 1);

    void start() override;
};
