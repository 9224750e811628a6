// Rays and the plain shapes that they meet.
#pragma once
#include "engine/world/Space.hpp"
#include <optional>

struct Ray {
    vec3 from, along;

    vec3 at(float distance) const { return from + along * distance; }
};

// A box along the axes.
struct Bounds {
    vec3 low{0}, high{0};

    vec3   centre() const { return (low + high) * 0.5f; }
    vec3   size() const { return high - low; }
    Bounds with(const Bounds& other) const;
    Bounds placed(const Pose& pose) const;    // the box around this one after it was turned and moved
    bool   meets(const Bounds& other) const;
};

// The plane through three points, ahead of the ray's start only.
std::optional<vec3> hitPlane(const Ray& ray, vec3 a, vec3 b, vec3 c);

// How many times `along` it is to the shape: 0 from inside. A triangle is met from both sides.
std::optional<float> distanceToBox(const Ray& ray, const Bounds& box);
std::optional<float> distanceToBall(const Ray& ray, vec3 centre, float radius);
std::optional<float> distanceToCapsule(const Ray& ray, vec3 one, vec3 other, float radius);    // the centres of its two ends
std::optional<float> distanceToTriangle(const Ray& ray, vec3 a, vec3 b, vec3 c);
