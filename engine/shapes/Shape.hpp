// Triangles, made once from a few words and kept for good.
#pragma once
#include "engine/world/Space.hpp"
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct Shape {
    struct Corner {
        vec3     at, normal;
        uint8_t  colour[4], shade[4];    // in the light (the fourth: glossy), and where no light falls
        float    line;                   // its outline, in pixels
        uint16_t word = 0;               // which of the colour words it wears, from 1 on; 0: none
    };
    struct ColourWord {
        std::string name, shading;    // shading: "warm", "rose", "violet", or empty for the one that suits the colour
    };

    std::vector<Corner>     corners;
    std::vector<uint32_t>   order;        // solid things first, then the drawings on them
    size_t                  solid = 0;    // so many of the order
    float                   clear = 0;    // how much of what lies behind its solid things shines through
    uint8_t                 model = 0;    // 1 to 254: things of one model have no lines where they touch
    std::vector<ColourWord> words;
    vec3                    low{0}, high{0};

    // The same, cut as finely as one sees when a unit takes so many pixels; made when it is first asked for. Not every shape has it.
    std::function<const Shape&(float pixels)> cutFor;
};
