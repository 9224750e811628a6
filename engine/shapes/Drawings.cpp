// Flat drawings, and the surfaces that they are laid on.
#include "engine/shapes/Spline.hpp"
#include <memory>

using glm::vec2, glm::vec3;

namespace shapes {

static int addFlat(Mesh& mesh, vec2 at) { return mesh.add(vec3(at, 0), {0, 0, 1}); }

// One more pair of points of a band, joined to the pair before.
static void addRung(Mesh& mesh, vec2 right, vec2 left)
{
    const int first = addFlat(mesh, right);
    addFlat(mesh, left);
    if (first == 0) return;
    mesh.triangle(first - 2, first, first - 1);
    mesh.triangle(first - 1, first, first + 1);
}

Mesh disc(vec2 half, float sag)
{
    Mesh      mesh;
    const int count = std::max(8, piecesAround(std::max(half.x, half.y), sag)), middle = addFlat(mesh, {0, 0});
    for (int i = 0; i < count; ++i) {
        const float angle = 2 * PI * float(i) / float(count);
        addFlat(mesh, half * vec2(std::cos(angle), std::sin(angle)));
        mesh.triangle(middle, 1 + i, 1 + (i + 1) % count);
    }
    return mesh;
}

Mesh line(const std::vector<vec2>& middle, const std::vector<float>& radius, float sag)
{
    const std::vector<vec3> thick = thickened<vec3>(middle, radius);
    const Spline<vec3>      spline{thick};
    Mesh                    mesh;
    const auto              rung = [&](float place, float beyond) {    // beyond its ends, up to -1 and 1, it is round
        const vec3 point = spline.at(place);
        const vec2 way   = glm::normalize(vec2(spline.direction(place)) + vec2(1e-9f, 0));
        const vec2 at    = vec2(point) + way * point.z * std::sin(beyond * PI / 2);
        const vec2 aside = vec2(way.y, -way.x) * (std::max(point.z, 0.01f) * std::cos(beyond * PI / 2));
        addRung(mesh, at + aside, at - aside);
    };
    for (const float beyond : {-1.f, -0.55f}) rung(0, beyond);
    for (const float place : spline.cuts(sag * 0.7f)) rung(place, 0);
    for (const float beyond : {0.55f, 1.f}) rung(float(spline.spans()), beyond);
    return mesh;
}

Mesh between(const std::vector<vec2>& upper, const std::vector<vec2>& lower, float sag)
{
    const Spline<vec2> up{upper}, low{lower};
    const int          pieces = int(std::max(up.cuts(sag).size(), low.cuts(sag).size())) + 2;
    Mesh               mesh;
    for (int i = 0; i <= pieces; ++i) {
        const float share = float(i) / float(pieces);
        addRung(mesh, low.at(share * float(low.spans())), up.at(share * float(up.spans())));
    }
    return mesh;
}

// Short and bent, lying on a surface.
static void addStroke(Mesh& mesh, vec3 at, vec3 normal, float angle, float size)
{
    const vec3 level = glm::normalize(glm::cross(normal, std::abs(normal.y) < 0.9f ? vec3(0, 1, 0) : vec3(1, 0, 0)));
    const vec3 along = level * std::cos(angle) + glm::cross(normal, level) * std::sin(angle), aside = glm::cross(normal, along);
    const int  first = int(mesh.points.size());
    for (const vec3 corner : {along * -0.42f, aside * -0.06f, along * 0.42f, aside * 0.14f}) mesh.add(at + corner * size, normal);
    mesh.triangle(first, first + 1, first + 3);
    mesh.triangle(first + 1, first + 2, first + 3);
}

Mesh marks(const Mesh& on, float size, float lift)
{
    auto chance = [seed = 7u]() mutable {    // the same each time
        seed = seed * 1664525u + 1013904223u;
        return float(seed >> 8) / float(1 << 24);
    };
    Mesh              mesh;
    std::vector<vec3> taken;
    float             due = 0;
    for (const Mesh::Triangle& triangle : on.triangles) {
        const Mesh::Point &a = on.points[triangle.a], &b = on.points[triangle.b], &c = on.points[triangle.c];
        for (due += glm::length(on.across(triangle.a, triangle.b, triangle.c)) / 2 / (size * size * 1.6f); due > 0; due -= 1) {
            vec2 share{chance(), chance()};
            if (share.x + share.y > 1) share = 1.f - share;
            const vec3 at     = a.at + (b.at - a.at) * share.x + (c.at - a.at) * share.y;
            const vec3 normal = glm::normalize(a.normal + (b.normal - a.normal) * share.x + (c.normal - a.normal) * share.y);
            if (std::ranges::any_of(taken, [&](vec3 other) { return glm::distance(at, other) < size * 0.95f; })) continue;
            taken.push_back(at);
            addStroke(mesh, at + normal * lift, normal, chance() * 2 * PI, size);
        }
    }
    return mesh;
}

// ---- Surfaces

Surface ballSurface(vec3 half)
{
    return [half](float x, float y) {
        const float rise = y / half.y, around = x / (half.x * std::max(std::cos(rise), 0.3f));
        return vec3(half.x * std::sin(around) * std::cos(rise), half.y * std::sin(rise), half.z * std::cos(around) * std::cos(rise));
    };
}

// Measures the outermost radius at each height. It never draws in faster than a steep slope, so that what reaches over a sharp edge
// stands out straight instead of bending round it.
static Surface measuredSurface(const std::vector<vec2>& profile)
{
    constexpr int   LEVELS = 128, FINE = 40;
    constexpr float STEEPEST = 1.5f;

    const auto [lowest, highest] = std::ranges::minmax(profile, {}, [](vec2 point) { return point.y; });
    const float height = std::max(highest.y - lowest.y, 1e-3f), room = height * 0.3f;
    const float bottom = lowest.y - room, step = (height + 2 * room) / LEVELS;

    const Spline<vec2> spline{profile};
    std::vector<float> radius(LEVELS + 1, 0.f);
    for (int i = 1; i <= FINE * spline.spans(); ++i) {
        const vec2 from = spline.at(float(i - 1) / FINE), to = spline.at(float(i) / FINE);
        const int  first = int(std::ceil((std::min(from.y, to.y) - bottom) / step));
        const int  last  = int(std::floor((std::max(from.y, to.y) - bottom) / step));
        for (int level = std::max(first, 0); level <= std::min(last, LEVELS); ++level) {
            const float share = std::abs(to.y - from.y) > 1e-6f ? (bottom + float(level) * step - from.y) / (to.y - from.y) : 1;
            radius[level]     = std::max(radius[level], glm::mix(from.x, to.x, share));
        }
    }
    const int widest = int(std::ranges::max_element(radius) - radius.begin());
    for (int level = widest + 1; level <= LEVELS; ++level) radius[level] = std::max(radius[level], radius[level - 1] - STEEPEST * step);
    for (int level = widest - 1; level >= 0; --level) radius[level] = std::max(radius[level], radius[level + 1] - STEEPEST * step);

    return [=](float x, float y) {
        const float level = std::clamp((y - bottom) / step, 0.f, LEVELS - 0.001f);
        const float out   = std::max(glm::mix(radius[int(level)], radius[int(level) + 1], level - std::floor(level)), 0.3f);
        return vec3(out * std::sin(x / out), y, out * std::cos(x / out));
    };
}

// Measured when the first thing is laid on it: on most there is none.
Surface turnedSurface(const std::vector<vec2>& profile)
{
    return [profile, measured = std::make_shared<Surface>()](float x, float y) {
        if (!*measured) *measured = measuredSurface(profile);
        return (*measured)(x, y);
    };
}

}
