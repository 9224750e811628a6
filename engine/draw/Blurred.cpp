/*
 * Thins a shape out by sorting its solid corners into cubes and six main directions. The first
 * corner found in each such group stands in for the rest, and triangles that lose a corner this
 * way are dropped. Each result is kept by the shape's address and the rounded blur.
 */
#include "engine/draw/Blurred.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <map>
#include <unordered_map>

static constexpr uint32_t NONE = ~0u;

// The way that a corner looks keeps the two sides of a thin wall apart.
static Shape joinCorners(const Shape& shape, float blur)
{
    Shape                                  made;
    std::unordered_map<uint64_t, uint32_t> standIns;
    std::vector<uint32_t>                  standInOf(shape.corners.size(), NONE);
    const auto                             standIn = [&](uint32_t number) {
        if (standInOf[number] != NONE) return standInOf[number];
        const Shape::Corner& corner = shape.corners[number];
        const vec3           way    = glm::abs(corner.normal);
        const int            axis   = way.x > std::max(way.y, way.z) ? 0 : way.y > way.z ? 1 : 2;
        const glm::u64vec3   cube((corner.at - shape.low) / blur);
        // The lowest three bits hold the direction, 0 to 5: a normal of (0.2, -0.9, 0.3) gives
        // axis 1 and so 2. The cube's numbers stay apart while y and z are below 2^20.
        const uint64_t       key = cube.x << 43 ^ cube.y << 23 ^ cube.z << 3 ^ uint64_t(axis * 2 + (corner.normal[axis] > 0));
        const auto [found, isNew] = standIns.try_emplace(key, uint32_t(made.corners.size()));
        if (isNew) made.corners.push_back(corner);
        return standInOf[number] = found->second;
    };
    for (size_t i = 0; i < shape.solid; i += 3) {
        const uint32_t a = standIn(shape.order[i]), b = standIn(shape.order[i + 1]), c = standIn(shape.order[i + 2]);
        if (a != b && b != c && c != a) made.order.insert(made.order.end(), {a, b, c});
    }
    made.solid = made.order.size();
    return made;
}

const Shape& blurred(const Shape& shape, float blur)
{
    static std::map<std::pair<const Shape*, float>, Shape> known;
    // Rounds down to half powers of two: 3 becomes 2^1.5, about 2.83.
    const float                                            step = std::exp2(std::floor(std::log2(std::clamp(blur, 0.01f, 100.f)) * 2) / 2);
    const auto [place, isNew]                                   = known.try_emplace({&shape, step});
    if (isNew) place->second = joinCorners(shape, step);
    return place->second;
}
