// What a finger touches on its way, and not only where each frame finds it: with a slow picture a quick one would leap over things.
//
//     alongFinger([this] { paint(touchedAt(top())); });
#pragma once
#include "game/input/ktInput.hpp"
#include "game/input/ktInputLength.hpp"
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

// At least once in each frame. Meanwhile ktInput tells the finger's place there; the last time is where it is now.
template <class Look> void alongFinger(const Look& look)
{
    constexpr float APART = 40;    // pixels of a screen 640 high: few fingers go as far in a 60th of a second

    TPData&       finger = ktInput::GetTpDat();
    const TPData& before = ktInput::GetTpDatBf();
    const vec3    to = finger.m_vec3Touch, from = finger.m_bTouchOn && before.m_bTouchOn ? before.m_vec3Touch : to;
    const float   steps = std::max(std::ceil(glm::distance(vec2(from), vec2(to)) / ktInputLength::ConvF(APART)), 1.f);
    for (float step = 1; step <= steps; ++step) {
        finger.m_vec3Touch = glm::mix(from, to, step / steps);
        look();
    }
}
