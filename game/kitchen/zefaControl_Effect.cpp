/*
 * Copies the effect template picked by the enum's value and puts the copy and its children on one
 * layer.
 */
#include "game/kitchen/zefaControl_Effect.hpp"

CONTENT(zefaControl_Effect, s_clsEffectArray);

Ref<Object> zefaControl_Effect::Entry(eZEFA_EFFECT_DEF eEffect, eSYS_LAYER_DEF eLayer)
{
    const Ref<Object> effect = copy(s_clsEffectArray[int(eEffect)]);
    effect->layer            = int(eLayer);
    for (const Ref<Object>& part : effect->children()) part->layer = int(eLayer);
    return effect;
}
