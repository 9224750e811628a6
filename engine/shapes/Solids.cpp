// Balls, turned profiles, tubes and pressed outlines: all are rings, joined from one end to the other.
#include "engine/shapes/Spline.hpp"

using glm::vec2, glm::vec3, glm::vec4;

namespace shapes {

namespace {
class Rings {
public:
    Mesh             mesh;
    std::vector<int> first, last;

    // Points that fall together are one point.
    void ring(int count, const auto& pointAt)
    {
        std::vector<int> now;
        now.reserve(count);
        for (int i = 0; i < count; ++i) {
            const Mesh::Point point  = pointAt(i);
            const bool        isSame = i > 0 && glm::distance(point.at, mesh.points[now.back()].at) < 1e-4f;
            now.push_back(isSame ? now.back() : mesh.add(point.at, point.normal, point.along));
        }
        for (size_t i = now.size(); --i > 0 && glm::distance(mesh.points[now[i]].at, mesh.points[now[0]].at) < 1e-4f;) now[i] = now[0];
        join(now);
    }
    void pole(vec3 at, vec3 normal, float along) { join({mesh.add(at, normal, along)}); }

    // Closes the last ring, a flat and round one. A fan of long thin triangles would cost several times as much to draw.
    void lid()
    {
        for (std::vector<int> rim = last, rest; rim.size() > 2; rim = std::exchange(rest, {}))
            for (size_t i = 0; i < rim.size(); i += 2) {
                rest.push_back(rim[i]);
                if (i + 1 < rim.size()) mesh.triangle(rim[i], rim[(i + 2) % rim.size()], rim[i + 1]);
            }
    }

    // One ring may have fewer points than the other: then the shorter way across is taken.
    void join(const std::vector<int>& now)
    {
        const size_t count = last.size(), more = now.size();
        for (size_t i = 0, j = 0; count > 0 && i + j < count + more;) {
            const int low = last[i % count], high = now[j % more];
            if (j == more || (i < count && (2 * i + 1) * more <= (2 * j + 1) * count)) mesh.triangle(low, high, last[++i % count]);
            else mesh.triangle(low, high, now[++j % more]);
        }
        if (first.empty()) first = now;
        last = now;
    }
};

int evenPiecesAround(float radius, float sag) { return (piecesAround(radius, sag) + 1) / 2 * 2; }

// Of a round edge; its outline hides more than a ring's.
int piecesOfQuarter(float radius, float sag)
{
    return std::clamp(int(std::round(PI / 4 / std::acos(std::clamp(1 - 2 * sag / std::max(radius, 1e-3f), 0.3f, 0.9999f)))), 1, 6);
}

bool isClockwise(const std::vector<vec2>& outline)
{
    float area = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        const vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
        area += a.x * b.y - a.y * b.x;
    }
    return area < 0;
}

// Where the points of a ring stand: evenly, or closer together in each pleat. Every tooth has one at its tip and one beside it.
std::vector<float> anglesAround(float radius, const Edging& edging, float sag)
{
    const int          folds = edging.folds, corners = std::max(edging.teeth * 2, 2);
    std::vector<float> angles;
    if (folds <= 0) {
        const int count = (evenPiecesAround(radius, sag * 0.85f) + corners - 1) / corners * corners;
        for (int i = 0; i < count; ++i) angles.push_back(2 * PI * float(i) / float(count));
        return angles;
    }
    static const std::vector<float> FINE{0, 0.07f, 0.16f, 0.32f, 0.5f, 0.68f, 0.84f, 0.93f}, COARSE{0, 0.12f, 0.34f, 0.66f, 0.88f};
    for (int fold = 0; fold < folds; ++fold)
        for (const float share : radius / float(folds) > 16 * sag && radius * edging.foldDepth > 12 * sag ? FINE : COARSE)
            angles.push_back(2 * PI * (float(fold) + share) / float(folds));
    return angles;
}

// How far a torn rim lies below its highest tip: no two teeth are alike.
float tornAway(float angle, const Edging& edging)
{
    const float place = angle / (2 * PI) * float(edging.teeth * 2);
    const auto  at    = [&](int corner) {
        const int   tooth  = corner % (edging.teeth * 2);
        const float chance = glm::fract(std::sin(float(tooth) * 12.9898f) * 4375.85453f);
        return edging.toothDepth * (tooth % 2 ? 1 - 0.3f * chance : 0.45f * chance);
    };
    return glm::mix(at(int(place)), at(int(place) + 1), glm::fract(place));
}

struct Section {    // of a tube
    vec3  middle, direction;
    float radius, slope, along;
};

// The sections of a round end, from the tube outwards. `way`: 1 at its end, -1 at its beginning.
std::vector<Section> cap(const Section& end, float way, float sag)
{
    std::vector<Section> all;
    for (int i = 1, count = piecesOfQuarter(end.radius, sag) + 1; i <= count; ++i) {
        const float angle = PI / 2 * float(i) / float(count);
        all.push_back({end.middle + way * end.direction * end.radius * std::sin(angle), end.direction,
                       i == count ? 0 : end.radius * std::cos(angle), way * std::tan(std::min(angle, 1.5f)), end.along});
    }
    return all;
}
}

// Its poles lie on the axis that differs most from the other two: a grain and a bean have them at their ends, a coin in the middle.
Mesh ball(vec3 half, float sag)
{
    constexpr float ALIKE = 0.1f;

    const auto apart = [&](int axis) {
        return std::min(std::abs(half[axis] - half[(axis + 1) % 3]), std::abs(half[axis] - half[(axis + 2) % 3]));
    };
    int up = 1;
    for (const int axis : {0, 2})
        if (apart(axis) > apart(up) + ALIKE * half[axis]) up = axis;
    const int ahead = (up + 1) % 3, aside = (up + 2) % 3;

    // Of an oval, the ends are bent more than the sides, and want shorter pieces.
    const auto  rootOf = [&](int axis) { return std::sqrt(half[axis]); };
    const auto  pieces = [&](float root, float other) { return evenPiecesAround((root + other) * (root + other) / 4, sag * 0.9f); };
    const float side = (rootOf(ahead) + rootOf(aside)) / 2, thinner = (rootOf(up) - side) / (rootOf(up) + side);
    const int   around = pieces(rootOf(ahead), rootOf(aside)), least = std::max(pieces(rootOf(up), side) / 2, 3);
    const int   rows = least + (thinner < 0 ? least % 2 : 0);    // the rim of a coin is one ring

    const auto pointAt = [&](float rise, float angle) {
        vec3 out;
        out[up]    = std::sin(rise);
        out[ahead] = std::cos(rise) * std::sin(angle);
        out[aside] = std::cos(rise) * std::cos(angle);
        return Mesh::Point{out * half, out / half, out.y * half.y};
    };
    const auto pole = [&](Rings& rings, float rise) {
        const Mesh::Point point = pointAt(rise, 0);
        rings.pole(point.at, point.normal, point.along);
    };

    Rings rings;
    pole(rings, -PI / 2);
    for (int row = 1; row < rows; ++row) {
        const float even = PI * (float(row) / float(rows) - 0.5f), rise = even + thinner * std::sin(2 * even) / 2;
        const int   count = std::max(int(std::round(float(around) * std::cos(rise))), 4);
        rings.ring(count, [&](int i) { return pointAt(rise, 2 * PI * float(i) / float(count)); });
    }
    pole(rings, PI / 2);
    return std::move(rings.mesh);
}

Mesh turned(std::vector<vec2> profile, const Edging& edging, float sag)
{
    constexpr float ON_AXIS                          = 1e-3f;
    const auto [folds, foldDepth, teeth, toothDepth] = edging;

    const bool isRing = profile.front() == profile.back();
    if (isRing) profile.pop_back();
    std::vector<vec2> whole = profile;
    if (!isRing) whole.insert(whole.end(), {{0, profile.back().y}, {0, profile.front().y}});
    if (isClockwise(whole)) std::ranges::reverse(profile);

    float widest = 0, highest = profile[0].y;
    for (const vec2 point : profile) {
        widest  = std::max(widest, point.x);
        highest = std::max(highest, point.y);
    }
    const auto               tornShare = [&](float y) { return teeth ? glm::clamp(1 - (highest - y) / (toothDepth * 2.5f), 0.f, 1.f) : 0; };
    const std::vector<float> angles    = anglesAround(widest, edging, sag);
    const auto               placeOf   = [&](vec2 point, float angle) {
        float radius = std::max(point.x, 0.f);
        if (folds) {    // soft pleats that fade towards the axis
            const float offPleat = std::sin(angle * float(folds) / 2) / 0.32f;
            radius *= 1 - foldDepth / (1 + offPleat * offPleat) * glm::smoothstep(widest * 0.1f, widest * 0.8f, radius);
        }
        const float torn = tornShare(point.y);
        return vec3(radius * std::cos(angle), point.y - (torn > 0 ? torn * tornAway(angle, edging) : 0), radius * std::sin(angle));
    };

    constexpr float          SHORT = 30;    // sags. The outline of a pot's rim or foot hides more than that of a large curve
    const Spline<vec2>       spline{profile, isRing};
    const std::vector<float> cuts = spline.cuts(sag, 0.72f, SHORT * sag);
    Rings                    rings;
    vec2                     lastRing(0);
    const auto               closeAt = [&](float y) {
        constexpr float WIDE = 40, INSIDE_PLEATS = 0.9f;    // sags; a share
        if (std::abs(y - lastRing.y) > sag / 2 || lastRing.x < WIDE * sag) return rings.pole({0, y, 0}, {0, 1, 0}, y);
        if (folds)
            rings.ring(folds * 2, [&](int i) {
                const float angle = PI * float(i) / float(folds), radius = lastRing.x * (1 - foldDepth) * INSIDE_PLEATS;
                return Mesh::Point{{radius * std::cos(angle), y, radius * std::sin(angle)}, {0, 1, 0}, y};
            });
        rings.lid();
    };
    if (!isRing && profile.front().x > ON_AXIS) rings.pole({0, profile.front().y, 0}, {0, -1, 0}, profile.front().y);
    for (const float place : cuts) {
        const vec2 point = spline.at(place), way = spline.direction(place);
        if (point.x < ON_AXIS && (place == cuts.front() || place == cuts.back())) {
            if (place == cuts.front()) rings.pole({0, point.y, 0}, {0, -1, 0}, point.y);
            else closeAt(point.y);
            continue;
        }
        lastRing           = point;
        const bool isSmall = point.x < widest * (std::abs(way.y) < 0.3f ? 0.5f : 0.25f);    // and needs fewer points
        const int  every   = isSmall && !folds && tornShare(point.y) == 0 ? 2 : 1;
        rings.ring(int(angles.size()) / every, [&](int i) {
            const float angle = angles[i * every], step = 0.01f;
            vec3        normal(way.y * std::cos(angle), -way.x, way.y * std::sin(angle));
            if (folds)
                normal = glm::cross(placeOf(point + way * step, angle) - placeOf(point - way * step, angle),
                                    placeOf(point, angle + step) - placeOf(point, angle - step));
            return Mesh::Point{placeOf(point, angle), normal, point.y};
        });
    }
    if (isRing) rings.join(rings.first);
    else if (profile.back().x > ON_AXIS) closeAt(profile.back().y);
    return std::move(rings.mesh);
}

Mesh tube(const std::vector<vec3>& middle, const std::vector<float>& radius, bool closed, float sag)
{
    const std::vector<vec4> thick = thickened<vec4>(middle, radius);
    const Spline<vec4>      spline{thick, closed};
    float                   widest = 0, along = 0;
    for (const vec4& point : thick) widest = std::max(widest, point.w);

    std::vector<Section> sections;
    for (const float place : spline.cuts(sag, std::max(0.72f, 1 - 4 * sag / widest))) {
        const vec4  point = spline.at(place), way = spline.direction(place);
        const float ahead = std::max(glm::length(vec3(way)), 1e-3f);
        if (!sections.empty()) along += glm::distance(vec3(point), sections.back().middle);
        sections.push_back({point, vec3(way) / ahead, std::max(point.w, 0.01f), std::clamp(-way.w / ahead, -1.f, 1.f), along});
    }
    if (!closed) {
        const auto beginning = cap(sections.front(), -1, sag), end = cap(sections.back(), 1, sag);
        sections.insert(sections.begin(), beginning.rbegin(), beginning.rend());
        sections.insert(sections.end(), end.begin(), end.end());
    }

    const int around = piecesAround(widest, 2.5f * sag);    // its outline runs along it and shows no corners
    Rings     rings;
    vec3      x = std::abs(sections[0].direction.y) < 0.9f ? vec3(0, 1, 0) : vec3(1, 0, 0);    // carried along, so that nothing twists
    for (const Section& section : sections) {
        if (closed) x = {0, 1, 0};
        x            = glm::normalize(x - section.direction * glm::dot(x, section.direction));
        const vec3 y = glm::cross(x, section.direction);
        if (section.radius == 0) {
            rings.pole(section.middle, section.slope < 0 ? -section.direction : section.direction, section.along);
            continue;
        }
        rings.ring(around, [&](int i) {
            const float angle = 2 * PI * float(i) / float(around);
            const vec3  out   = x * std::cos(angle) + y * std::sin(angle);
            return Mesh::Point{section.middle + out * section.radius, out + section.direction * section.slope, section.along};
        });
    }
    if (closed) rings.join(rings.first);
    return std::move(rings.mesh);
}

std::vector<Rim> smoothOutline(std::vector<vec2> points, float sag)
{
    if (isClockwise(points)) std::ranges::reverse(points);
    const Spline<vec2> spline{points, true};
    std::vector<Rim>   all;
    for (const float place : spline.cuts(sag)) {
        const vec2 way = spline.direction(place);
        all.push_back({spline.at(place), {way.y, -way.x}});
    }
    return all;
}

std::vector<Rim> corneredOutline(std::vector<vec2> corners, float corner, float edge, float sag)
{
    if (isClockwise(corners)) std::ranges::reverse(corners);
    std::vector<Rim> all;
    for (size_t i = 0, count = corners.size(); i < count; ++i) {
        const vec2  before = corners[(i + count - 1) % count], point = corners[i], after = corners[(i + 1) % count];
        const vec2  in = glm::normalize(point - before), out = glm::normalize(after - point);
        const float turn = std::atan2(in.x * out.y - in.y * out.x, glm::dot(in, out)), side = turn < 0 ? -1 : 1;
        if (!(std::abs(turn) >= 0.02f)) continue;

        // The bend begins that far before its point; in a sharp one there must still be room for the round edge.
        const float room      = std::min(glm::distance(point, before), glm::distance(point, after)) / 2;
        const float sharpness = std::tan(std::abs(turn) / 2);
        const float begin = std::min(std::max(corner, edge * sharpness), room), radius = begin / sharpness;
        const vec2  first(in.y, -in.x);
        const vec2  middle = point - in * begin - first * radius * side;
        const int   pieces = std::max(1, int(std::ceil(std::abs(turn) / (2 * PI) * float(piecesAround(radius, sag)))));
        for (int piece = 0; piece <= pieces; ++piece) {
            const float angle = turn * float(piece) / float(pieces);
            const vec2  looks = first * std::cos(angle) + in * std::sin(angle);
            all.push_back({middle + looks * radius * side, looks});
        }
    }
    return all;
}

Mesh pressed(const std::vector<Rim>& outline, float halfHeight, float edge, float sag)
{
    const int pieces = piecesOfQuarter(edge, sag);
    edge             = std::min(edge, halfHeight);

    std::vector<vec2> inner;
    for (const Rim& rim : outline) inner.push_back(rim.at - rim.out * edge);
    untangle(inner);

    Rings      rings;
    const auto ring = [&](float angle, float side) {    // from 0 at the wall to a quarter turn at the bottom (-1) or top (1)
        const float slope = side * std::sin(angle), y = side * (halfHeight - edge + edge * std::sin(angle));
        rings.ring(int(outline.size()), [&](int i) {
            const vec2 at  = glm::mix(outline[i].at, inner[i], 1 - std::cos(angle));
            const vec2 out = outline[i].out * std::sqrt(std::max(0.f, 1 - slope * slope));
            return Mesh::Point{{at.x, y, at.y}, {out.x, slope, out.y}, y};
        });
    };
    const auto close = [&](const std::vector<int>& rim, bool isTop) {
        std::vector<vec2> flat;
        for (const int i : rim) flat.push_back({rings.mesh.points[i].at.x, rings.mesh.points[i].at.z});
        rings.mesh.fill(rim, flat, isTop);
    };
    const bool hasWall = halfHeight - edge >= 1e-4f;
    if (edge <= 0) {    // sharp: lids and wall have points of their own, each with its own light
        for (const auto& [angle, side] : {std::pair{PI / 2, -1.f}, {0.f, -1.f}, {0.f, 1.f}, {PI / 2, 1.f}}) {
            if (angle > 0 || side < 0) rings.last.clear();
            ring(angle, side);
        }
    } else {
        for (int i = 0; i <= pieces; ++i) ring(PI / 2 * (1 - float(i) / float(pieces)), -1);
        for (int i = hasWall ? 0 : 1; i <= pieces; ++i) ring(PI / 2 * float(i) / float(pieces), 1);
    }
    close(rings.first, false);
    close(rings.last, true);
    return std::move(rings.mesh);
}

}
