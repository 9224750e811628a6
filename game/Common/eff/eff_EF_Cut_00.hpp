/*
 * Declares the blade effect with two lifetimes: SetInit() leaves the release to the caller,
 * SetInit_Kill() to the effect itself.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/AnimatedEffect.hpp"

NAMED_ENUM(EF_CUT_PATTERN, NORMAL)

// A blade of light over the screen.
class eff_EF_Cut_00 : public AnimatedEffect {
public:
    Template<> p_EffectData;

    static Ref<eff_EF_Cut_00> SetInit(Template<> in_res, Ref<Object> in_OyaData, EF_CUT_PATTERN in_Pattern,
                                      vec3 in_Pos);    // until Release()
    static Ref<eff_EF_Cut_00> SetInit_Kill(Template<> in_res, Ref<Object> in_OyaData, EF_CUT_PATTERN in_Pattern, vec3 in_Pos);

    // Meant for polling a cut from SetInit(), which outlives its end.
    bool CheckEnd() const { return s_bEnd; }
    void Release() { destroy(object); }

private:
    void finish() override;

    bool s_bKill = false, s_bEnd = false;
};
