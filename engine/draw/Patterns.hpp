// Wood and tiles: small pictures that repeat, and that darken a body's own colour.
#pragma once
#include "engine/look/Renderer.hpp"

struct PatternSample {
    glm::ivec2 size;               // in pixels
    vec2       extent;             // in units
    vec3       ink;                // how much of red, green and blue it takes away at most
    float (*strength)(vec2 at);    // 0 to 1 across the sample
};

const PatternSample& sampleOf(Pattern pattern);
std::vector<uint8_t> paint(const PatternSample& sample);
