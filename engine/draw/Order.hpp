// What is handed over: the triangles that are seen in the wanted tiles.
#pragma once
#include "engine/draw/Crew.hpp"
#include "engine/draw/Seen.hpp"
#include <optional>

class Order {
public:
    struct Run {    // so many of the corners, to be drawn within an area
        const Seen* thing;
        Area        area;
        size_t      first, count;
    };

    void begin(Pass pass, const Sight& sight, const Tiles& wanted, const Area& area);
    void add(const Seen& thing, const Patch& patch);    // that has this pass and touches a wanted tile

    Pass                      pass() const { return m_pass; }
    std::span<const uint32_t> corners() const { return m_corners; }
    std::span<const Run>      runs() const { return m_runs; }

private:
    void addBody(const Seen& thing, const Patch& patch);
    void addHuge(const Seen& thing, const Patch& patch);
    void forEachWanted(const Patch& patch, auto visit) const;
    void take(const Facet& facet);
    void endRun(const Seen& thing, const Area& area);

    Pass         m_pass   = BODY;
    const Sight* m_sight  = nullptr;
    const Tiles* m_wanted = nullptr;
    Area         m_area;

    std::vector<const Facet*> m_huge;     // of the patch at hand,
    Tiles                     m_shown;    // and where they are seen
    std::vector<uint32_t>     m_corners;
    std::vector<Run>          m_runs;
};

// Several passes, in parts that other cores find out while the first ones are handed over.
class Orders {
public:
    struct Parts {
        size_t first, end;
    };

    void  begin(const Sight& sight, const Tiles& wanted, const Area& area);
    Parts add(std::span<const Seen* const> things, Pass pass, auto isMeant);    // isMeant(patch). After findOut() it begins anew
    Parts add(std::span<const Seen* const> things, Pass pass)
    {
        return add(things, pass, [](const Patch&) { return true; });
    }
    void         findOut();    // after all passes
    const Order& part(size_t number)
    {
        m_errands->await(number);
        return m_orders[number];
    }

private:
    struct Meant {
        const Seen*  thing;
        const Patch* patch;
    };
    struct Part {
        Pass   pass;
        size_t first, end;    // of the patches
    };

    void clear();
    void find(size_t number);

    const Sight*           m_sight  = nullptr;
    const Tiles*           m_wanted = nullptr;
    Area                   m_area;
    std::vector<Meant>     m_meant;
    std::vector<Part>      m_parts;
    std::vector<Order>     m_orders;    // kept, for their memory
    size_t                 m_facets = 0;
    std::optional<Errands> m_errands;
};

auto Orders::add(std::span<const Seen* const> things, Pass pass, auto isMeant) -> Parts
{
    constexpr size_t PART = 2000;    // facets

    if (m_errands) clear();
    const size_t first = m_parts.size();
    size_t       full  = m_facets;
    for (const Seen* const thing : things)
        for (const Patch& patch : (pass == SHADOW ? thing->shadow.facets : thing->facets).patches()) {
            if (!(patch.passes & pass) || !isMeant(patch) || !m_wanted->touches(patch.area.within(m_area))) continue;
            if (m_facets >= full) {
                m_parts.push_back({pass, m_meant.size(), 0});
                full = m_facets + PART;
            }
            m_meant.push_back({thing, &patch});
            m_parts.back().end = m_meant.size();
            m_facets += patch.facets.size();
        }
    return {first, m_parts.size()};
}
