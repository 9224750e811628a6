#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eEFF_PT_SMOKE_12_00_TYPE, _APP_AROUND_HUMBURG, _APP_NORMAL, _APP_SPREAD_SMALL, _APP_SPREAD_BIG, _MAX)

// The ring of puffs PT_smoke_12_00 in four sizes.
struct eff_PT_Smoke_Common {
    static constexpr float c_fScale_Smoke12_00                = 2;
    static constexpr float c_fScale_Smoke12_00_Normal         = 1;
    static constexpr float c_fLifeTime_Smoke12_00_SpreadSmall = 5;    // a speed, in spite of its name

    static void Entry_Smoke12_00(Template<> in_resPtObject, Ref<Object> in_objParent, vec3 in_vec3Pos, eEFF_PT_SMOKE_12_00_TYPE in_eType);

    static void SetScale_Smoke12_00(Ref<Object> in_objParticle);
    static void SetScale_Smoke12_00_Normal(Ref<Object> in_objParticle);
    static void SetScale_Smoke12_00_SpreadSmall(Ref<Object> in_objParticle);
    static void SetScale_Smoke12_00_SpreadBig(Ref<Object> in_objParticle);
};
