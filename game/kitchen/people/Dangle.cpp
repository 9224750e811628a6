/*
 * Keeps one point swinging on a damped spring and turns its lag into a bend and a stretch for the
 * joint. The point outlasts the frame, so settle() has to place it before the first follow();
 * bend() and stretch() then only read where it has come to.
 */
#include "game/kitchen/people/Dangle.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

static constexpr float STEPS_A_SECOND = 240;    // a stiff spring runs wild in longer ones
static constexpr float SHORTEST       = 0.82f;
static constexpr float LONGEST        = 1.22f;

void Dangle::leaveBehind(const Pose& move)
{
    m_at    = move * m_at;
    m_speed = move.axes * m_speed;
}

void Dangle::follow(const Pose& joint, float seconds)
{
    const vec3 goal  = joint * tip;
    // A frame of 0.02 seconds gives 4.8, so 5 steps of 0.004. No time gives no step, and the
    // division below is never reached.
    const int  steps = int(std::ceil(seconds * STEPS_A_SECOND));
    for (int i = 0; i < steps; ++i) {
        const float step = seconds / float(steps);
        m_speed += ((goal - m_at) * pull - m_speed * drag) * step;
        m_at += m_speed * step;
    }
    const float behind = glm::distance(m_at, goal);
    // Pulls the place back onto a sphere round the goal; the speed stays.
    if (behind > most) m_at = glm::mix(goal, m_at, most / behind);
}

// The shortest turn from the one direction to the other.
Axes Dangle::bend(const Pose& joint) const
{
    const vec3  from   = glm::normalize(tip);
    const vec3  to     = glm::normalize(inverse(joint) * m_at);
    const vec3  axis   = glm::cross(from, to);
    const float cosine = glm::dot(from, to);
    const auto  turn   = [&](vec3 v) { return v * cosine + glm::cross(axis, v) + axis * (glm::dot(axis, v) / (1 + cosine)); };
    return {turn({1, 0, 0}), turn({0, 1, 0}), turn({0, 0, 1})};
}

// Longer towards the tip and thinner across, so that the volume stays.
vec3 Dangle::stretch(const Pose& joint) const
{
    const vec3  along  = glm::normalize(tip);
    const float longer = std::clamp(glm::length(inverse(joint) * m_at) / glm::length(tip), SHORTEST, LONGEST);
    return glm::mix(vec3(1 / std::sqrt(longer)), vec3(longer), along * along);
}
