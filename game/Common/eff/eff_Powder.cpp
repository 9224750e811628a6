#include "game/Common/eff/eff_Powder.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_Powder, ePowderColor);

Ref<Object> eff_Powder::Entry(Template<> in_resModel, vec3 in_vec3Pos, eSYS_LAYER_DEF in_eSysLayer, bool in_bSortLayer)
{
    const auto powder = spawnEffect<eff_Powder>(in_resModel, {}, in_vec3Pos);
    if (!powder) return {};
    powder->Set_Layer(in_eSysLayer);
    if (in_bSortLayer) ktParticle::SetSortingLayer(powder->object, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
    return powder->object;
}

void eff_Powder::start()
{
    effPT_Powder_EX::colourRow(ePowderColor).paintMaterial(object);
    ktParticle::SetLayer(object, m_eSysLayer);
}

void eff_Powder::frame()
{
    if (ktParticle::IsStop(object)) destroy(object);
}
