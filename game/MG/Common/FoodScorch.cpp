/*
 * Blends between neighbouring looks and tints the renderers of a food with the result, keeping
 * each one's alpha; FoodScorch does so just when its amount has changed.
 */
#include "game/MG/Common/FoodScorch.hpp"
#include "engine/look/Renderer.hpp"

CONTENT(FoodScorch, m_fAmount, m_colorBurnt);

void FoodScorch::lateFrame()
{
    if (std::exchange(m_fShown, m_fAmount) == m_fAmount) return;

    showLook(object, {vec4(1), m_colorBurnt}, m_fAmount);
}

void showLook(Ref<Object> food, const List<vec4>& looks, float level)
{
    // Stops at the last pair, so that from + 1 exists: with four looks, level 3 gives from 2 and a
    // full share.
    const int  from = std::clamp(int(level), 0, int(looks.size()) - 2);
    const vec3 tint = glm::mix(vec3(looks[from]), vec3(looks[from + 1]), std::clamp(level - float(from), 0.f, 1.f));
    food->forEach<Renderer>([&](Renderer& part) { part.colour = vec4(tint, part.colour.a); });
}
