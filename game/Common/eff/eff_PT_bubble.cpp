#include "game/Common/eff/eff_PT_bubble.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"

CONTENT(eff_PT_bubble, p_BubbleData);

static constexpr EFF_COLOR_PARA EffBubbleTbl[] = {
    {EFF_WHITE, EFF_WHITE},          // _DEFAULT
    {{204, 178, 153}, EFF_WHITE},    // _BUTTER
};

Ref<Object> eff_PT_bubble::Entry(Template<> in_resModel, ePPT_BUBBLE_TYPE_DEF in_eType, vec3 in_vec3Pos, bool in_bKillFlag,
                                 eSYS_LAYER_DEF in_eSysLayer, bool in_bSortLayer)
{
    if (!hasResources(in_resModel)) return {};
    const Ref<Object> bubbles = ktParticle::Entry(in_resModel->need<eff_PT_bubble>()->p_BubbleData, in_vec3Pos, in_bKillFlag);
    rowOf(EffBubbleTbl, in_eType).paintMaterial(bubbles);
    layerParticles(bubbles, in_eSysLayer, in_bSortLayer);
    return bubbles;
}
