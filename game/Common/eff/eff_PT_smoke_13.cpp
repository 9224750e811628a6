#include "game/Common/eff/eff_PT_smoke_13.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_PT_smoke_13, p_SmokeData);

Ref<Object> eff_PT_smoke_13::Entry(Template<> in_resModel, vec3 in_vec3Pos, bool in_bKillFlag, eSYS_LAYER_DEF in_eSysLayer,
                                   bool in_bSortLayer)
{
    if (!hasResources(in_resModel)) return {};
    const Ref<Object> smoke = ktParticle::Entry(in_resModel->need<eff_PT_smoke_13>()->p_SmokeData, in_vec3Pos, in_bKillFlag);
    layerParticles(smoke, in_eSysLayer, in_bSortLayer);
    return smoke;
}
