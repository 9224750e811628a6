#include "game/Common/Yaji/ArrowRunner.hpp"
#include "game/tasks/Counting.hpp"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

CONTENT(ArrowRunner, m_vec2Path, m_vec2Run, m_fTime);

void ArrowRunner::lateFrame()
{
    float whole = 0;
    for (size_t i = 1; i < m_vec2Path.size(); ++i) whole += glm::distance(m_vec2Path[i - 1], m_vec2Path[i]);

    float left = whole * progress(std::max(m_fTime - m_vec2Run.x, 0.f), m_vec2Run.y - m_vec2Run.x);
    for (size_t i = 1; i < m_vec2Path.size() && left >= 0; ++i) {
        const float leg  = glm::distance(m_vec2Path[i - 1], m_vec2Path[i]);
        object->position = vec3(glm::mix(m_vec2Path[i - 1], m_vec2Path[i], progress(left, leg)), 0);
        left -= leg;
    }
}
