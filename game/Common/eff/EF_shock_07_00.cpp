/*
 * Spawns a shock wave and, when its first child's animation ends, destroys it if bAutoKill is set.
 */
#include "game/Common/eff/EF_shock_07_00.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/eff/Spawning.hpp"

CONTENT(EF_shock_07_00);

Ref<Object> EF_shock_07_00::Entry(Ref<Object> inObj, Template<> fl, vec3 pos, vec3 rot, bool bKill)
{
    const auto shock = spawnEffect<EF_shock_07_00>(fl, {}, pos);
    if (!shock) return {};
    shock->bAutoKill      = bKill;
    // Turned before it is hung on a parent, so the angles count in the world.
    shock->object->angles = rot;
    if (inObj) shock->object->setParent(inObj);
    shock->watch(shock->object->childAt(0)->need<Animator>());
    return shock->object;
}

void EF_shock_07_00::finish()
{
    if (bAutoKill) destroy(object);
}
