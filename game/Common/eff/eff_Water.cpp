#include "game/Common/eff/eff_Water.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_Water, eWaterPara);

Ref<Object> eff_Water::Entry(Template<> in_resModel, vec3 in_vec3Pos, eSYS_LAYER_DEF in_eSysLayer, bool in_bSortLayer)
{
    if (!hasResources(in_resModel)) return {};
    const auto water    = ktParticle::Entry(in_resModel, in_vec3Pos, false)->need<eff_Water>();
    water->m_eSysLayer  = in_eSysLayer;
    water->m_bSortLayer = in_bSortLayer;
    return water->object;
}

// Its seven liquids are the first seven of the family.
void eff_Water::start()
{
    SetColor(eEFF_WATER_COLOR(eWaterPara));
    layerParticles(object, m_eSysLayer, m_bSortLayer);
}
