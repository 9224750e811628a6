// A camera as drawing needs it, and the light's view of what it looks at.
#pragma once
#include "engine/draw/Area.hpp"
#include "engine/look/Camera.hpp"
#include <glm/mat4x4.hpp>

struct View {
    glm::mat4  matrix{1};    // from the world to the whole picture, of which the camera fills `port`
    glm::ivec2 size{1};
    Area       port;
    LayerMask  layers;
    Clearing   clears = Clearing::DEPTH;
    vec4       background{0};

    bool  flat = true;
    Pose  pose;
    vec3  light{0, 1, 0};    // towards it
    vec2  depthRule{0};      // the picture's z is x + y / depth; on a flat one x * depth + y
    float aim = 0;           // how far away it looks
    vec2  half{1};           // of what it sees there, in units

    bool  clearsColour() const { return clears == Clearing::SKY || clears == Clearing::COLOUR; }
    vec3  eye() const { return -pose.axes.z; }    // towards the viewer
    float depth(vec3 place) const;
    float pixelsPerUnit(vec3 place) const;
    float fineness() const { return float(port.top - port.bottom) / 640; }    // pixels for one of a screen 640 high
    vec2  pixel(vec4 seen) const { return (vec2(seen) / seen.w + 1.f) * 0.5f * vec2(size); }

    glm::mat4 toPixels() const;    // like `matrix`, but x and y count pixels

    // Where a box is seen, or a point that has gone through the matrix.
    Area around(vec4 seen) const;
    Area around(const Pose& box, vec3 low, vec3 high) const;
    bool operator==(const View&) const = default;
};

constexpr int SHADOW_MAP_SIZE = 1024;

View      viewOf(const Camera& camera, glm::ivec2 size);
View      sunOver(const View& view);
float     texelOf(const View& sun);    // how wide a pixel of the shadow map is, in units
glm::mat4 matrixOf(const Pose& pose);
