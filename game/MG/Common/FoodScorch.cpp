#include "game/MG/Common/FoodScorch.hpp"
#include "engine/look/Renderer.hpp"

CONTENT(FoodScorch, m_fAmount, m_colorBurnt);

void FoodScorch::lateFrame()
{
    if (std::exchange(m_fShown, m_fAmount) == m_fAmount) return;

    const vec3 tint = glm::mix(vec3(1), vec3(m_colorBurnt), m_fAmount);
    object->forEach<Renderer>([&](Renderer& part) { part.colour = vec4(tint, part.colour.a); });
}
