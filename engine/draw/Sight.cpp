/*
 * Keeps a coarse grid of depths and tells from it whether a patch, a facet or a tile can be seen.
 * begin sizes and empties the grid, beginToAdd has errands fill it band by band through add, and
 * endAdding waits for them; only then may the shows methods and meetsOther be asked. While m_dots
 * is empty they say yes to everything. Filling and asking about a whole plane walk the same rows
 * through anyRow, and Dot::offer decides which patch owns a dot.
 */
#include "engine/draw/Sight.hpp"
#include "engine/draw/Crew.hpp"
#include <glm/geometric.hpp>

static constexpr float SAME_DEPTH = 2e-6f;

// Each side gives 1 for its own corner's ray and 0 for the other two, so the sum of sides times z
// returns each corner's own depth.
Plane::Plane(const Patch& patch, const Facet& facet)
{
    const vec4 &     a = patch.points[facet.corners[0]], &b = patch.points[facet.corners[1]], &c = patch.points[facet.corners[2]];
    const glm::dvec3 across = glm::cross(rayTo(b), rayTo(c));
    const double     share  = 1 / glm::dot(rayTo(a), across);
    sides[0]                = across * share;
    sides[1]                = glm::cross(rayTo(c), rayTo(a)) * share;
    sides[2]                = glm::cross(rayTo(a), rayTo(b)) * share;
    depth                   = sides[0] * double(a.z) + sides[1] * double(b.z) + sides[2] * double(c.z);
    // Seen edge-on, share becomes huge or infinite. The negated comparison catches NaN as well.
    isEdgeOn                = !(std::abs(depth.x) + std::abs(depth.y) < 1e3);
}

// ---- Dots

void Sight::begin(const View& view)
{
    constexpr float DENT = 3;    // dots

    // A dot every 4, 8 or 16 pixels: 1920 by 1080 has shift 3 and 242 by 137 dots, two more each
    // way than the division gives, for the remainder and the last square's far corners.
    m_shift = view.size.y < 1000 ? 2 : view.size.y < 2000 ? 3 : 4;
    m_all   = {0, 0, (view.size.x >> m_shift) + 2, (view.size.y >> m_shift) + 2};
    m_dots.clear();

    const float units = DENT * float(1 << m_shift) / view.pixelsPerUnit(view.pose * vec3(0, 0, view.aim));
    // In perspective dentAt becomes (depthRule.x - depth) * units / aim and shrinks as depth nears
    // depthRule.x; in a flat view it is constant.
    m_dent            = view.flat ? vec2(units * view.depthRule.x, 0) : vec2(view.depthRule.x, -1) * (units / view.aim);
}

inline Area Sight::squaresOf(const Area& area) const
{
    // Right and top are exclusive. With 4 pixels to a dot, pixels 5 to 11 (right is 12) touch
    // squares 1 and 2.
    return {area.left >> m_shift, area.bottom >> m_shift, ((area.right - 1) >> m_shift) + 1, ((area.top - 1) >> m_shift) + 1};
}

inline Area Sight::dotsRound(const Area& area) const
{
    const Area squares = squaresOf(area);
    return Area{squares.left, squares.bottom, squares.right + 1, squares.top + 1}.within(m_all);
}

inline Area Sight::dotsIn(const Area& area) const
{
    // Rounds left and bottom up and includes a dot right on the far edge: from 5 to 12 these are
    // dots 2 and 3, at pixels 8 and 12.
    return {((area.left - 1) >> m_shift) + 1, ((area.bottom - 1) >> m_shift) + 1, (area.right >> m_shift) + 1, (area.top >> m_shift) + 1};
}

inline bool Sight::anyDot(const Area& dots, int step, auto test) const
{
    for (int y = dots.bottom; y < dots.top; y += step)
        for (int x = dots.left; x < dots.right; x += step)
            if (test(m_dots[y * m_all.right + x])) return true;
    return false;
}

// Asks test(number of the first dot, count, depth there, depth's step) for each row of dots that the plane's triangle covers
// when it is grown by so many dots.
inline bool Sight::anyRow(const Plane& plane, const Area& dots, double grown, auto test) const
{
    if (plane.isEdgeOn) return false;

    const double apart = 1 << m_shift;
    double       start[3], step[3];    // where each side crosses the lowest row, and how that moves from row to row
    for (int i = 0; i < 3; ++i) {
        const glm::dvec3& side  = plane.sides[i];
        // For a level side the tiny number puts the crossing immensely far off, so it either
        // limits nothing or empties the row.
        const double      share = -1 / (side.x + (side.x < 0 ? -1e-30 : 1e-30));
        start[i]                = (side.y * dots.bottom + side.z / apart + (std::abs(side.x) + std::abs(side.y)) * grown) * share;
        step[i]                 = side.y * share;
    }
    for (int y = dots.bottom; y < dots.top; ++y) {
        double from = dots.left - 0.5, to = dots.right - 0.5;
        for (int i = 0; i < 3; ++i) {
            const double crossing = start[i] + step[i] * (y - dots.bottom);
            from                  = std::max(from, plane.sides[i].x < 0 ? from : crossing);
            to                    = std::min(to, plane.sides[i].x < 0 ? crossing : to);
        }
        // Must precede the conversions: crossings may exceed an int, but once from < to both lie
        // within the row. From 3.2 to 5.7 gives first 4 and count 2.
        if (from >= to) continue;
        const int   first = int(from + 1), count = int(to + 1) - first;
        const float depth = float(plane.depthAt(first << m_shift, y << m_shift));
        if (test(y * m_all.right + first, count, depth, float(plane.depth.x * apart))) return true;
    }
    return false;
}

// ---- What stands in the way

void Sight::forget(const Area& area)
{
    const Area dots = m_dots.empty() ? Area() : dotsRound(area);
    for (int y = dots.bottom; y < dots.top; ++y) std::fill_n(&m_dots[y * m_all.right + dots.left], dots.right - dots.left, Dot());
}

inline void Sight::Dot::offer(const Patch& by, float itsDepth)
{
    // A square crossed by the patch's own border is only partly covered, so it is refused. At
    // equal depth the earlier patch stays.
    const bool isTaken = (itsDepth < depth) & (border != by.number);    // no jumps: they could not be foreseen
    depth              = isTaken ? itsDepth : depth;
    patch              = isTaken ? by.number : patch;
    model              = isTaken ? by.model : model;
}

// A square remembers only the last patch that marked it, which suffices because add finishes one
// patch's borders and bodies before the next.
void Sight::markBorder(const Patch& patch, const Facet& edge, const Area& dots)
{
    const auto mark = [&](const Area& area) {
        const Area squares = squaresOf(area).within(dots);
        for (int y = squares.bottom; y < squares.top; ++y)
            for (int x = squares.left; x < squares.right; ++x) m_dots[y * m_all.right + x].border = patch.number;
    };
    if (std::min(edge.right - edge.left, edge.top - edge.bottom) < 2 << m_shift) return mark(edge.area());

    // A long slanted one goes in steps.
    const vec2  from(patch.points[edge.corners[0]]), way = vec2(patch.points[edge.corners[1]]) - from;
    // Keeps each step's box under a square in its shorter direction: with 4 pixels to a dot, 80 by
    // 40 gives 11 steps of about 7.3 by 3.6 pixels. One box for all would block the inside too.
    const float steps = std::ceil(std::min(std::abs(way.x), std::abs(way.y)) / float(1 << m_shift)) + 1;
    for (float i = 0; i < steps; ++i) {
        const vec2 one = from + way * (i / steps), other = from + way * ((i + 1) / steps);
        const vec2 low = glm::min(one, other), high = glm::max(one, other);
        mark({int(low.x), int(low.y), int(high.x) + 1, int(high.y) + 1});
    }
}

void Sight::fill(const Patch& patch, const Facet& facet, const Area& dots)
{
    constexpr double NO_CRACKS = 0.01;

    // The slight growth lets a dot on a seam be taken by at least one of the facets. Outside the
    // triangle the plane can run too near, hence the limit at facet.nearest. Returning false makes
    // anyRow go through all rows.
    anyRow(Plane(patch, facet), dots, NO_CRACKS, [&](int first, int count, float depth, float step) {
        for (int i = 0; i < count; ++i) m_dots[first + i].offer(patch, std::max(depth + step * float(i), facet.nearest));
        return false;
    });
}

// The same, without the cost of setting up a plane.
inline void Sight::fillFew(const Patch& patch, const Facet& facet, const Area& dots)
{
    constexpr float NO_CRACKS = 1e-4f;

    const vec4& first = patch.points[facet.corners[0]];
    const vec3  one(patch.points[facet.corners[1]] - first), other(patch.points[facet.corners[2]] - first);
    const float share = 1 / (one.x * other.y - one.y * other.x);
    for (int y = dots.bottom; y < dots.top; ++y)
        for (int x = dots.left; x < dots.right; ++x) {
            const vec2  at = vec2(x << m_shift, y << m_shift) - vec2(first);
            const float b = (at.x * other.y - at.y * other.x) * share, c = (at.y * one.x - at.x * one.y) * share;
            // b, c and 1 - b - c are the corners' weights, none negative inside. The negation puts
            // NaN from a triangle without area outside; adding 9 goes far past the starting depth
            // of 1, so offer refuses the dot.
            const bool  isOutside = !(std::min(std::min(b, c), 1 - b - c) >= -NO_CRACKS);
            m_dots[y * m_all.right + x].offer(patch, first.z + one.z * b + other.z * c + float(isOutside) * 9);
        }
}

bool Sight::isWide(const Patch& patch) const
{
    constexpr int NARROWEST = 12;    // dots

    return std::min(patch.area.right - patch.area.left, patch.area.top - patch.area.bottom) >= NARROWEST << m_shift;
}

// Each core fills bands of its own.
void Sight::beginToAdd(std::vector<const Patch*> patches, const Tiles& where)
{
    constexpr int BANDS = 8;

    if (patches.empty()) return;
    m_dots.resize(size_t(m_all.pixels()));
    const Area all    = dotsRound(where.around());
    size_t     facets = 0;
    for (const Patch* const patch : patches) facets += patch->facets.size();
    // where is held by reference and the patches by pointer, so both must live until endAdding.
    // Until then the dots are being written and must not be read.
    m_adding = std::make_unique<Errands>(BANDS, facets, [this, patches = std::move(patches), &where, all](size_t number) {
        // Neighbouring bands share an end, so no two errands write the same dot. 137 rows from 0
        // end at 17, 34, 51, 68, 85, 102, 119 and 137.
        const auto endOf = [&](int bands) { return all.bottom + (all.top - all.bottom) * bands / BANDS; };
        const Area band{all.left, endOf(int(number)), all.right, endOf(int(number) + 1)};
        for (const Patch* const patch : patches) add(*patch, where, band);
    });
}

void Sight::endAdding()
{
    if (m_adding) m_adding->awaitAll();
    m_adding.reset();
}

void Sight::add(const Patch& patch, const Tiles& where, const Area& band)
{
    constexpr int FEW = 24;    // dots

    if (!showsIn(dotsRound(patch.area).within(band), patch.nearest)) return;

    const bool isAmong = where.holds(patch.area);
    for (const Facet& facet : patch.facets) {    // the borders come first
        if (facet.passes & BORDER) markBorder(patch, facet, band);
        if (!(facet.passes & BODY)) continue;
        const Area own = dotsIn(facet.area()).within(band);
        if (own.isEmpty() || !(isAmong || where.touches(facet.area().grown(1)))) continue;
        if (own.pixels() <= FEW) fillFew(patch, facet, own);
        else fill(patch, facet, own);
    }
}

// ---- What is seen

inline bool Sight::showsIn(const Area& dots, float nearest) const
{
    return anyDot(dots, 1, [least = nearest - dentAt(nearest)](const Dot& dot) { return dot.depth >= least; });
}

bool Sight::shows(float nearest, const Area& area) const { return m_dots.empty() || showsIn(dotsRound(area), nearest); }

// Another patch may hide it by a hair. Its own must do more, or holes would open in its dents.
bool Sight::shows(const Patch& patch, const Facet& facet, const Area& area) const
{
    // A drawing gets the dent's allowance against every patch, a body only against its own.
    const float own = facet.nearest - dentAt(facet.nearest), others = facet.passes & DRAWING ? own : facet.nearest - SAME_DEPTH;
    return m_dots.empty() ||
           anyDot(dotsRound(area), 1, [&](const Dot& dot) { return dot.depth >= (dot.patch == patch.number ? own : others); });
}

// A plane that is behind at all four dots of a square is behind in all of the square.
bool Sight::shows(const Patch& patch, const Plane& plane, const Area& area) const
{
    // Grown by one dot, the rows also take in the corners of squares that the triangle barely
    // enters.
    return m_dots.empty() || anyRow(plane, dotsRound(area), 1, [&](int first, int count, float depth, float step) {
               for (const Dot& dot : std::span(m_dots).subspan(size_t(first), size_t(count))) {
                   if (dot.depth >= depth - (dot.patch == patch.number ? dentAt(depth) : SAME_DEPTH)) return true;
                   depth += step;
               }
               return false;
           });
}

bool Sight::showsInTile(const Patch& patch, const Plane& plane, const Area& tile) const
{
    if (m_dots.empty()) return true;

    const Area  dots = dotsRound(tile);
    const vec2  step(glm::dvec2(plane.depth) * double(1 << m_shift));
    const float first = float(plane.depthAt(dots.left << m_shift, dots.bottom << m_shift)) - SAME_DEPTH, dent = dentAt(first);
    for (int y = 0; y < dots.top - dots.bottom; ++y) {
        const Dot* const row     = &m_dots[(dots.bottom + y) * m_all.right + dots.left];
        bool             isShown = false;
        for (int x = 0; x < dots.right - dots.left; ++x)
            isShown |= row[x].depth + (row[x].patch == patch.number ? dent : 0) >= first + step.x * float(x) + step.y * float(y);
        if (isShown) return true;
    }
    return false;
}

// Every other dot is enough: thin things have none anyway. Where no patch has one, there may be a floor that runs on behind the camera.
bool Sight::meetsOther(const Patch& patch, const Facet& facet) const
{
    constexpr int   BESIDE = 2;    // dots: the other one's end before its border does
    constexpr float BEHIND = 5;    // dents: a bowl's wall that is seen from above draws its line on the soup well below

    const Area  area     = facet.area().grown(patch.line);
    const float farthest = facet.farthest + BEHIND * dentAt(facet.nearest);
    // Patch 0 is a dot that nobody took. Another model counts however near it is, unless it lies
    // deeper than farthest; parts of the same model do not.
    const auto  isOther  = [&](const Dot& dot) { return (dot.patch == 0) | ((dot.model != patch.model) & (dot.depth <= farthest)); };
    return m_dots.empty() || (anyDot(dotsRound(area.grown(BESIDE << m_shift)), 2, isOther) && shows(facet.nearest, area));
}
