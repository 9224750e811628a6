/*
 * Tests a ray against a plane, a box, a ball, a capsule and a triangle, and joins, moves and
 * compares boxes. Distances are multiples of the ray's direction, which needs no unit length, so
 * results for the same ray can be compared directly; distanceToCapsule relies on that when it puts
 * together three calls of distanceToBall. An empty result is a miss. Nothing is kept between
 * calls.
 */
#include "engine/touch/Ray.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>
#include <limits>

using glm::cross, glm::dot;

Bounds Bounds::with(const Bounds& other) const { return {glm::min(low, other.low), glm::max(high, other.high)}; }

Bounds Bounds::placed(const Pose& pose) const
{
    const vec3 middle = pose * centre(), half = glm::abs(size()) * 0.5f;
    // Each turned axis adds its share to the reach, whatever its sign: a square of half size 1,
    // turned by 45 degrees, reaches 0.707 + 0.707 = 1.41.
    const vec3 reach = glm::abs(pose.axes.x) * half.x + glm::abs(pose.axes.y) * half.y + glm::abs(pose.axes.z) * half.z;
    return {middle - reach, middle + reach};
}

bool Bounds::meets(const Bounds& other) const
{
    return glm::all(glm::lessThanEqual(low, other.high)) && glm::all(glm::lessThanEqual(other.low, high));
}

std::optional<vec3> hitPlane(const Ray& ray, vec3 a, vec3 b, vec3 c)
{
    const vec3  normal  = cross(b - a, c - a);
    const float towards = dot(normal, ray.along);
    // Measured against both lengths, so the limit is one of angle and not of size. Three points in
    // a line have no normal and end here too.
    if (std::abs(towards) <= 1e-6f * glm::length(normal) * glm::length(ray.along)) return {};
    const float distance = dot(normal, a - ray.from) / towards;
    if (!(distance > 0)) return {};
    return ray.at(distance);
}

std::optional<float> distanceToBox(const Ray& ray, const Bounds& box)
{
    // The ray is in the box from its last entry to its first exit: faces at 4 and 6 and a
    // direction of 2 give 2 and 3. With in at 0 from the start, a ray from inside gets 0 and a box
    // behind is missed.
    float in = 0, out = std::numeric_limits<float>::max();
    for (int axis = 0; axis < 3; ++axis) {
        const float toLow = box.low[axis] - ray.from[axis], toHigh = box.high[axis] - ray.from[axis], along = ray.along[axis];
        if (std::isnan(toLow + toHigh + along)) return {};
        if (along != 0) {
            in  = std::max(in, std::min(toLow / along, toHigh / along));
            out = std::min(out, std::max(toLow / along, toHigh / along));
        } else if (toLow * toHigh > 0) return {};
    }
    if (in > out) return {};
    return in;
}

std::optional<float> distanceToBall(const Ray& ray, vec3 centre, float radius)
{
    const vec3 toCentre = centre - ray.from;
    if (dot(toCentre, toCentre) <= radius * radius) return 0.f;
    const float step = dot(ray.along, ray.along);
    if (step == 0) return {};
    const float nearest = dot(toCentre, ray.along) / step;
    const vec3  beside  = toCentre - ray.along * nearest;
    const float inside  = radius * radius - dot(beside, beside);
    if (!(nearest > 0 && inside >= 0)) return {};
    // With a direction of length 2, a centre 10 ahead and a radius of 2, nearest is 5 and half the
    // way through is 1, so the ball is met at 4.
    return nearest - std::sqrt(inside / step);
}

std::optional<float> distanceToCapsule(const Ray& ray, vec3 one, vec3 other, float radius)
{
    std::optional<float> nearest = distanceToBall(ray, one, radius);
    const auto           offer   = [&](std::optional<float> distance) {
        if (distance && (!nearest || *distance < *nearest)) nearest = distance;
    };
    offer(distanceToBall(ray, other, radius));

    const float length = glm::distance(one, other);
    if (length == 0) return nearest;
    // Seen along its axis, the tube between the two ends is a circle.
    const vec3 axis   = (other - one) / length;
    const auto across = [&](vec3 v) { return v - axis * dot(v, axis); };
    // The flattened ray keeps pace with the real one, so the result fits ray.at unchanged.
    if (const auto tube = distanceToBall({across(ray.from - one), across(ray.along)}, vec3(0), radius)) {
        const float along = dot(ray.at(*tube) - one, axis);
        // Beyond the two ends there is no tube; there the balls decide.
        if (along >= 0 && along <= length) offer(tube);
    }
    return nearest;
}

std::optional<float> distanceToTriangle(const Ray& ray, vec3 a, vec3 b, vec3 c)
{
    constexpr float OVERLAP = 1e-4f;    // so that no ray slips through between two neighbours

    const vec3  one = b - a, other = c - a, side = cross(ray.along, other);
    const float area = dot(one, side);
    if (area == 0) return {};
    const vec3  from = ray.from - a;
    const float u    = dot(from, side) / area;
    if (u < -OVERLAP || u > 1 + OVERLAP) return {};
    const vec3  up = cross(from, one);
    const float v = dot(ray.along, up) / area, distance = dot(other, up) / area;
    if (!(v >= -OVERLAP && u + v <= 1 + OVERLAP && distance >= 0)) return {};
    return distance;
}
