#include "game/Menu/Combi/BookLeaf.hpp"
#include "engine/look/Renderer.hpp"

CONTENT(BookLeaf, m_objSheet, m_compPaper, m_fSlant);

constexpr vec4 COL_ON_EDGE{0.86f, 0.76f, 0.72f, 1};

// A turn, a squeeze and a turn back make a shear that keeps the spine upright.
void BookLeaf::SetRise(float fRise)
{
    const float width = std::cos(glm::radians(90 * fRise));

    m_objSheet->angles.z = m_fSlant;
    object->scale.x      = width;
    object->angles.z     = -glm::degrees(std::atan(width * std::tan(glm::radians(m_fSlant))));
    m_compPaper->colour  = glm::mix(vec4(1), COL_ON_EDGE, fRise);
}
