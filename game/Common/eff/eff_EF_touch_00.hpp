#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

// A ring opens under the finger.
class eff_EF_touch_00 : public AnimatedEffect {
public:
    Template<> p_EffectData;

    static Ref<Object> SetInit(Template<> in_res, int in_TouchNo = -1);    // without a touch the caller places it
};
