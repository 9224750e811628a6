#include "game/Common/eff/eff_PT_Smoke_Common.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktDebug.hpp"

void eff_PT_Smoke_Common::Entry_Smoke12_00(Template<> in_resPtObject, Ref<Object> in_objParent, vec3 in_vec3Pos,
                                           eEFF_PT_SMOKE_12_00_TYPE in_eType)
{
    using enum eEFF_PT_SMOKE_12_00_TYPE;
    if (!in_resPtObject || in_resPtObject->name != "PT_smoke_12_00") return ktDebug::Warning("in_resPtObject is Invalid!!!");

    const Ref<Object> smoke = spawnParticles(in_resPtObject, in_objParent, in_vec3Pos, true);
    switch (in_eType) {
    case _APP_AROUND_HUMBURG: SetScale_Smoke12_00(smoke); break;
    case _APP_NORMAL: SetScale_Smoke12_00_Normal(smoke); break;
    case _APP_SPREAD_SMALL: SetScale_Smoke12_00_SpreadSmall(smoke); break;
    case _APP_SPREAD_BIG: SetScale_Smoke12_00_SpreadBig(smoke); break;
    case _MAX: break;
    }
}

void eff_PT_Smoke_Common::SetScale_Smoke12_00(Ref<Object> in_objParticle)
{
    ktParticle::SetEmitterScale(in_objParticle, c_fScale_Smoke12_00);
}

void eff_PT_Smoke_Common::SetScale_Smoke12_00_Normal(Ref<Object> in_objParticle)
{
    ktParticle::SetScaleAll(in_objParticle, c_fScale_Smoke12_00_Normal);
}

void eff_PT_Smoke_Common::SetScale_Smoke12_00_SpreadSmall(Ref<Object> in_objParticle)
{
    ktParticle::SetEmitterSpeedDirect(in_objParticle, c_fLifeTime_Smoke12_00_SpreadSmall);
}

void eff_PT_Smoke_Common::SetScale_Smoke12_00_SpreadBig(Ref<Object> in_objParticle) { ktParticle::SetScaleAll(in_objParticle, 3); }
