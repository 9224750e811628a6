/*
 * Picks, for one pass, the corners that have to be drawn and groups them into runs of one thing
 * and one area. Order::add() takes a patch, leaves out what touches no wanted tile or what the
 * Sight rules out, and closes a run. Orders splits the work into parts, each with an Order of its
 * own, and gives them to m_errands, which calls find() for each. The Sight, the tiles and the
 * things are held by pointer and must outlive the orders.
 */
#include "engine/draw/Order.hpp"

static constexpr int PRICE = 2000;    // of one more area for a patch, in pixels

void Order::begin(Pass pass, const Sight& sight, const Tiles& wanted, const Area& area)
{
    m_pass   = pass;
    m_sight  = &sight;
    m_wanted = &wanted;
    m_area   = area;
    m_corners.clear();
    m_runs.clear();
    if (pass == BODY) m_shown = wanted;    // for its size
}

// Calls visit(facet, where it may be seen) for the facets of this pass that touch a wanted tile.
void Order::forEachWanted(const Patch& patch, auto visit) const
{
    // If the whole patch is wanted, its facets need no look at the tiles.
    const bool isAllWanted = patch.area.within(m_area) == patch.area && m_wanted->holds(patch.area);
    const int  line        = m_pass & (RIM | FOOT) ? patch.line : 0;
    for (const Facet& facet : patch.facets) {
        if (!(facet.passes & m_pass)) continue;
        const Area area = facet.area().grown(line).within(m_area);
        if (isAllWanted || m_wanted->touches(area)) visit(facet, area);
    }
}

inline void Order::take(const Facet& facet)
{
    for (const uint32_t corner : facet.corners) m_corners.push_back(corner);
}

void Order::add(const Seen& thing, const Patch& patch)
{
    // Shadow patches are measured in the sun's view, so the Sight is not asked.
    if (m_pass != SHADOW && !m_sight->shows(patch.nearest, patch.area)) return;

    const uint32_t unpushed = uint32_t(thing.shape->corners.size());    // from here on GL holds all corners once more, without a line
    switch (m_pass) {
    case BODY: addBody(thing, patch); break;
    case DRAWING:
        forEachWanted(patch, [&](const Facet& facet, const Area& area) {
            if (m_sight->shows(patch, facet, area)) take(facet);
        });
        break;
    case RIM:
        forEachWanted(patch, [&](const Facet& edge, const Area& area) {
            if (!m_sight->shows(patch, edge, area)) return;
            const uint32_t from = edge.corners[0], to = edge.corners[1];
            // Two triangles make the band: with 8 corners, edge 2-5 gives 2, 5, 10 and 5, 13, 10.
            for (const uint32_t corner : {from, to, from + unpushed, to, to + unpushed, from + unpushed}) m_corners.push_back(corner);
        });
        break;
    case FOOT:
        forEachWanted(patch, [&](const Facet& facet, const Area&) {
            if (m_sight->meetsOther(patch, facet)) take(facet);
        });
        break;
    default: forEachWanted(patch, [&](const Facet& facet, const Area&) { take(facet); });
    }
    endRun(thing, m_area);
}

void Order::addBody(const Seen& thing, const Patch& patch)
{
    // Above 10000 pixels a patch counts as wide, and its facets above 4000 wait for addHuge().
    const bool isWide = !thing.isClear() && patch.area.within(m_area).pixels() > 5 * PRICE;
    m_huge.clear();
    forEachWanted(patch, [&](const Facet& facet, const Area& area) {
        if (isWide && area.pixels() > 2 * PRICE) m_huge.push_back(&facet);
        else if (facet.isSmall() ? m_sight->shows(patch, facet, area) : m_sight->shows(patch, Plane(patch, facet), area)) take(facet);
    });
    if (!m_huge.empty()) addHuge(thing, patch);
}

// A table is drawn in several areas round what stands on it, if that saves enough. Not a fading one: their borders would be blended twice.
void Order::addHuge(const Seen& thing, const Patch& patch)
{
    m_shown.clear();
    std::erase_if(m_huge, [&](const Facet* facet) {
        const Plane plane(patch, *facet);
        const Area  whole   = facet->area().within(m_area);
        bool        isShown = false;
        m_wanted->forEachIn(whole, [&](const Area& tile) {
            // A tile already in m_shown is still tested for a facet not yet seen elsewhere, since
            // a facet seen nowhere is erased.
            if ((isShown && m_shown.has(tile)) || !plane.touches(tile) || !m_sight->showsInTile(patch, plane, tile.within(whole))) return;
            m_shown.add(tile);
            isShown = true;
        });
        return !isShown;
    });

    std::vector<Area> areas = m_shown.areas(PRICE);
    int               saved = patch.area.within(m_area).pixels();
    // A patch of 50000 pixels in two areas of 15000 saves 50000 - 2 * 17000 = 16000; with two of
    // 24000 it would lose 2000, and one area is used.
    for (const Area& area : areas) saved -= area.pixels() + PRICE;
    if (saved <= 0) areas = {m_area};

    // Closes the run of the smaller facets, which must not end up in the first area's.
    endRun(thing, m_area);
    for (const Area& area : areas) {
        for (const Facet* const facet : m_huge)
            if (facet->area().touches(area.within(m_area))) take(*facet);
        endRun(thing, area.within(m_area));
    }
}

void Order::endRun(const Seen& thing, const Area& area)
{
    const size_t first = m_runs.empty() ? 0 : m_runs.back().first + m_runs.back().count;
    // No new corners, no run; more of the same thing in the same area lengthens the last one.
    if (m_corners.size() == first) return;
    if (m_runs.empty() || m_runs.back().thing != &thing || m_runs.back().area != area) m_runs.push_back({&thing, area, first, 0});
    m_runs.back().count += m_corners.size() - first;
}

// ---- Several passes

void Orders::begin(const Sight& sight, const Tiles& wanted, const Area& area)
{
    clear();
    m_sight  = &sight;
    m_wanted = &wanted;
    m_area   = area;
}

void Orders::clear()
{
    // The errands read the lists below through find(), so they have to go first.
    m_errands.reset();
    m_facets = 0;
    m_meant.clear();
    m_parts.clear();
}

void Orders::findOut()
{
    // Never shrinks, so that each Order keeps its lists' memory. It must have its size before the
    // errands begin, as they write into its elements.
    m_orders.resize(std::max(m_orders.size(), m_parts.size()));
    m_errands.emplace(m_parts.size(), m_facets, [this](size_t number) { find(number); });
}

void Orders::find(size_t number)
{
    const auto& [pass, first, end] = m_parts[number];
    m_orders[number].begin(pass, *m_sight, *m_wanted, m_area);
    for (size_t i = first; i < end; ++i) m_orders[number].add(*m_meant[i].thing, *m_meant[i].patch);
}
