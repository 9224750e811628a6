/*
 * Works out which tiles of a stage, and of its shadow map, need drawing again. Moves are gathered
 * first in stage.moves and stage.shadowChanges; beginSight() then forgets the sight there and
 * hands over the patches that can renew it. markWhereSeen() and markShadowsOn() ask that sight and
 * fill stage.changes, the latter reading shadowChanges, which must be complete by then. Tests go
 * from whole things to patches, facets and tiles, and leave off as soon as an area is already
 * marked.
 */
#include "engine/draw/Changes.hpp"
#include "engine/look/Mask.hpp"
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

// Of a long slanted triangle, only the tiles that it really comes near.
static void mark(Tiles& tiles, const Patch& patch, const Facet& facet)
{
    const Area area = facet.area().grown(patch.line);
    // A box less than two tiles wide or high has few tiles to spare, so it is added whole without
    // setting up a plane.
    if (std::min(area.right - area.left, area.top - area.bottom) < 2 * Tiles::SIDE) return tiles.add(area);
    const Plane plane(patch, facet);
    tiles.forEachMissingIn(area, [&](const Area& tile) {
        // An edge-on plane can't tell which tiles it meets, so all in the box are taken.
        if (plane.isEdgeOn || plane.touches(tile.grown(patch.line))) tiles.add(tile);
    });
}

void markMove(Stage& stage, const Seen& thing)
{
    for (const Patch& patch : thing.facets.patches()) stage.moves.add(patch.area);
}

void markShadowMove(Stage& stage, const Seen& thing)
{
    for (const Patch& patch : thing.shadow.facets.patches())
        if (!stage.shadowChanges.holds(patch.area))
            for (const Facet& facet : patch.facets) mark(stage.shadowChanges, patch, facet);
}

void beginSight(Stage& stage)
{
    for (const Area& area : stage.moves.areas(0)) stage.sight.forget(area);
    std::vector<const Patch*> plain, others;    // first what hides most for least
    for (const Seen* const thing : stage.things) {
        // With masks in the stage, only things of the first view may hide others. Clear things and
        // masks themselves are left out too.
        if ((stage.hasMasks && thing->view != stage.firstView) || thing->isClear() || !stage.moves.touches(thing->area.grown(1)) ||
            isMask(*thing->who))
            continue;
        for (const Patch& patch : thing->facets.patches())
            if ((patch.passes & BODY) && patch.isWhole && stage.sight.isWide(patch) && stage.moves.touches(patch.area.grown(1)))
                (patch.isPlain() ? plain : others).push_back(&patch);
    }
    plain.insert(plain.end(), others.begin(), others.end());
    stage.sight.beginToAdd(std::move(plain), stage.moves);
}

void markWhereSeen(Stage& stage, const Seen& thing)
{
    // Things with neither shape nor dabs have their whole area marked, without asking the sight.
    if (!thing.shape && thing.dabs.empty()) stage.changes.add(thing.area);
    for (const SeenDab& dab : thing.dabs)
        if (stage.sight.shows(dab.nearest, dab.area)) stage.changes.add(dab.area);

    for (const Patch& patch : thing.facets.patches()) {
        if (stage.changes.holds(patch.area) || !stage.sight.shows(patch.nearest, patch.area)) continue;
        for (const Facet& facet : patch.facets) {
            if (facet.passes & BORDER) continue;    // its line lies within the reach of the triangle beside it
            const Area area = facet.area().grown(patch.line);
            if (!stage.changes.holds(area) && stage.sight.shows(patch, facet, area)) mark(stage.changes, patch, facet);
        }
    }
}

namespace {
// Where places of a view lie on the shadow map.
class ToMap {
public:
    ToMap(const View& view, const View& sun)
        : m_matrix(glm::dmat4(sun.toPixels()) * glm::inverse(glm::dmat4(view.toPixels()))), m_whole(sun.port)
    {}

    Area around(std::initializer_list<glm::dvec4> points) const
    {
        constexpr int BLUR = 4;    // pixels of the map

        glm::dvec2 low(1e9), high(-1e9);
        for (const glm::dvec4& point : points) {
            const glm::dvec4 there = m_matrix * point;
            // One such point makes the bounds meaningless, so the whole map is taken: rather too
            // much than too little.
            if (!(there.w > 1e-9)) return m_whole;    // beyond the horizon
            const glm::dvec2 pixel = glm::dvec2(there) * (1 / there.w);
            low                    = glm::min(low, pixel);
            high                   = glm::max(high, pixel);
        }
        // Clamped first, as a number too large for an int has no defined conversion. The 1 is
        // added because right and top are exclusive.
        const glm::ivec2 from(glm::clamp(low, -1e4, 1e4)), to(glm::clamp(high, -1e4, 1e4));
        return Area{from.x, from.y, to.x + 1, to.y + 1}.grown(BLUR);
    }

    Area around(const Plane& plane, const Area& area) const
    {
        const auto at = [&](int x, int y) { return glm::dvec4(x, y, plane.depthAt(x, y), 1); };
        return around({at(area.left, area.bottom), at(area.right, area.bottom), at(area.left, area.top), at(area.right, area.top)});
    }

private:
    // Leads from a pixel and its depth in the view back to the world, and from there to a pixel of
    // the sun's map.
    glm::dmat4 m_matrix;
    Area       m_whole;
};
}

static void markShadowsOn(Stage& stage, const Patch& patch, const Facet& facet, const ToMap& toMap)
{
    const auto [a, b, c] = facet.corners;
    const Area onMap     = toMap.around({patch.points[a], patch.points[b], patch.points[c]});
    if (!stage.shadowChanges.touches(onMap)) return;

    // A small facet is decided as a whole; larger ones go tile by tile below, so that a shadow at
    // one end doesn't mark all of it.
    if (facet.isSmall()) {
        if (stage.sight.shows(patch, facet, facet.area())) stage.changes.add(facet.area());
        return;
    }
    const Plane plane(patch, facet);
    stage.changes.forEachMissingIn(facet.area(), [&](const Area& tile) {
        const Area part = tile.within(facet.area());
        if (!plane.touches(part) || !stage.sight.showsInTile(patch, plane, part)) return;
        // The plane runs on beyond the triangle, so its place on the map is cut to the bounds of
        // the facet's own corners.
        if (stage.shadowChanges.touches(toMap.around(plane, part).within(onMap))) stage.changes.add(tile);
    });
}

void markShadowsOn(Stage& stage, const Seen& thing, const View& view)
{
    if (!thing.takesShadows() || stage.shadowChanges.isEmpty() || stage.changes.holds(thing.area)) return;
    // A cheap test of the whole box, before the matrix is inverted for ToMap.
    if (!stage.shadowChanges.touches(stage.sun.around(Pose(), thing.box.low, thing.box.high).grown(Tiles::SIDE))) return;

    const ToMap toMap(view, stage.sun);
    for (const Patch& patch : thing.facets.patches())
        if ((patch.passes & BODY) && !stage.changes.holds(patch.area))
            for (const Facet& facet : patch.facets)
                if ((facet.passes & BODY) && !stage.changes.holds(facet.area())) markShadowsOn(stage, patch, facet, toMap);
}
