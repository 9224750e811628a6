/*
 * Puts copies of templates into the scene, as plain objects or through ktParticle, and hangs them
 * on a parent if one is given.
 */
#include "game/Common/eff/Spawning.hpp"
#include "game/Common/eff/ktParticle.hpp"
#include "game/core/ktDebug.hpp"

static Ref<Object> hangOn(Ref<Object> effect, Ref<Object> parent, vec3 place)
{
    if (effect && parent) {
        effect->setParent(parent);
        // Set after the parent, so that it counts in the parent's space. Without a parent, the
        // place given when the effect was made stands.
        effect->position = place;
    }
    return effect;
}

bool hasResources(Template<> effect)
{
    if (!effect) ktDebug::Warning("WARNING!! No Resources!!");
    return bool(effect);
}

Ref<Object> spawnEffect(Template<> effect, Ref<Object> parent, vec3 place)
{
    return hasResources(effect) ? hangOn(copy<Object>(effect, {}, place), parent, place) : Ref<Object>();
}

Ref<Object> spawnParticles(Template<> effect, Ref<Object> parent, vec3 place, bool endsByItself)
{
    return hangOn(ktParticle::Entry(effect, place, endsByItself), parent, place);
}

void layerParticles(Ref<Object> effect, eSYS_LAYER_DEF layer, bool inFront)
{
    if (inFront) ktParticle::SetSortingLayer(effect, eSYS_SORTING_LAYER_DEF::eSL_FOREGROUND);
    ktParticle::SetLayer(effect, layer);
}

void releaseEffect(Ref<Object> effect)
{
    if (effect) ktParticle::Release(effect);
    else ktDebug::Warning("WARNING!! No GameObject!!");
}
