#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

NAMED_ENUM(EFF_EF_SHOCH_00_TYPE, SHOCK, STAR, SHOCK_STAR)

// A knock: a bang, a fan of stars, or both.
class eff_EF_Shock_00 : public AnimatedEffect {
public:
    EFF_EF_SHOCH_00_TYPE p_ShockType = EFF_EF_SHOCH_00_TYPE::SHOCK;
    float                p_Rot       = 0;     // where the fan points; 0 is along +x
    float                p_StarRDiv  = 60;    // degrees from its first star to its last
    int                  p_StarNum   = 3;

    static Ref<Object> SetInit(Template<> in_res, vec3 in_Pos, EFF_EF_SHOCH_00_TYPE in_Type, float in_Rot, float StarRDiv, int StarNum);
    static Ref<Object> SetInit_NotStar(Template<> in_res, vec3 in_Pos, float in_Rot);

    bool GetUseShock() const { return p_ShockType != EFF_EF_SHOCH_00_TYPE::STAR; }
    bool GetUseStar() const { return p_ShockType != EFF_EF_SHOCH_00_TYPE::SHOCK; }

    void start() override;

private:
    void showBang();
    void throwStars();
};
