// The cameras, and where on the screen something is seen.
#pragma once
#include "engine/world/Space.hpp"
#include <algorithm>
#include <glm/mat4x4.hpp>

struct Area {    // pixels from the bottom left
    int left = 0, bottom = 0, right = 0, top = 0;

    bool isEmpty() const { return left >= right || bottom >= top; }
    int  pixels() const { return isEmpty() ? 0 : (right - left) * (top - bottom); }
    bool touches(const Area& other) const { return left < other.right && other.left < right && bottom < other.top && other.bottom < top; }
    Area with(const Area& other) const
    {
        if (isEmpty()) return other;
        if (other.isEmpty()) return *this;
        return {std::min(left, other.left), std::min(bottom, other.bottom), std::max(right, other.right), std::max(top, other.top)};
    }
};

struct View {
    glm::mat4  matrix{1};       // from the world to the screen
    vec3       eye{0, 0, 1};    // towards the viewer
    vec3       lens{0};         // how depth is counted, for the outlines
    float      pixel = 1;       // in units, where the camera aims
    glm::ivec2 size{1};

    Area  around(const Pose& pose, vec3 low, vec3 high, vec3 sweep = vec3(0)) const;    // sweep: also where the box gets on this way
    float depth(vec3 place) const { return lens.z > 0 ? (matrix * vec4(place, 1)).z : (matrix * vec4(place, 1)).w; }
    bool  operator==(const View&) const = default;
};

glm::mat4 matrixOf(const Pose& pose);

constexpr int     VIEWS = 10;           // drawn one over the other
int               viewOf(int layer);    // -1: no camera sees it
View              mainView(glm::ivec2 size);
View              flatView(int view, glm::ivec2 size);
View              sunView(int size);    // the shadow map: what the main camera looks at, seen from the light
constexpr int     MAIN     = 2;
inline const vec3 TO_LIGHT = vec3(0.443f, 0.753f, 0.487f);    // from above, on the left of the screen
