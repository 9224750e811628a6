#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

// Three speed lines. The caller places them.
class eff_EF_Move : public AnimatedEffect {
public:
    static Ref<Object>      SetInit(Template<> in_res);    // of EFS_move_00_00
    static Ref<eff_EF_Move> GetJS(Ref<Object> in_obj) { return in_obj->get<eff_EF_Move>(); }

    void SetAnimSpd(float in_Spd) { s_AnimSpd = in_Spd; }    // in the frame of SetInit()

    void start() override;

private:
    float s_AnimSpd = 1;
};
