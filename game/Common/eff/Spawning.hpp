// How all effects come into the scene. Without a template nothing is made, and the answer is none.
// Under a parent an effect keeps the turn and the size that its template gives it; only its place counts in the parent's space.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

Ref<Object> spawnEffect(Template<> effect, Ref<Object> parent, vec3 place);
Ref<Object> spawnParticles(Template<> effect, Ref<Object> parent, vec3 place, bool endsByItself);    // through ktParticle

// Answers with the copy's component.
template <class T> Ref<T> spawnEffect(Template<> effect, Ref<Object> parent, vec3 place)
{
    const Ref<Object> made = spawnEffect(effect, parent, place);
    return made ? made->need<T>() : Ref<T>();
}

// Whether there is a template; it warns if not.
bool hasResources(Template<> effect);

// The layer of a whole effect; inFront: its particles are drawn over other clear things.
void layerParticles(Ref<Object> effect, eSYS_LAYER_DEF layer, bool inFront);

void releaseEffect(Ref<Object> effect);
