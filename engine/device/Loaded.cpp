/*
 * Counts the scene afresh at each call; materials are summed over the renderers, without a look
 * for shared ones.
 */
#include "engine/device/Loaded.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/world/World.hpp"

SceneCounts countScene()
{
    SceneCounts counts;
    forScene(Among::ALL, [&](Object&) { ++counts.objects; });
    counts.components = findComponents<Component>(Among::ALL).size();
    for (const Ref<Renderer>& renderer : findComponents<Renderer>(Among::ALL)) counts.materials += size_t(renderer->materialCount());
    return counts;
}
