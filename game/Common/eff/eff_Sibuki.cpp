#include "game/Common/eff/eff_Sibuki.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_Sibuki, eWaterPara);

Ref<Object> eff_Sibuki::Entry(Template<> in_resModel, vec3 in_vec3Pos, eSYS_LAYER_DEF in_eSysLayer, bool in_bSortLayer)
{
    if (!hasResources(in_resModel)) return {};
    const auto splash    = ktParticle::Entry(in_resModel, in_vec3Pos, false)->need<eff_Sibuki>();
    splash->m_eSysLayer  = in_eSysLayer;
    splash->m_bSortLayer = in_bSortLayer;
    return splash->object;
}

// Its three colours are the first three of the family.
void eff_Sibuki::start()
{
    rowOf(effPT_Sibuki_EX::SibukiColor, eWaterPara).paintMaterial(object);
    layerParticles(object, m_eSysLayer, m_bSortLayer);
}
