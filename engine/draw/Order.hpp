// The triangles of one pass that are handed over: those that are seen in the wanted tiles.
#pragma once
#include "engine/draw/Seen.hpp"

class Order {
public:
    struct Run {    // so many of the corners, to be drawn within an area
        const Seen* thing;
        Area        area;
        size_t      first, count;
    };

    void begin(Pass pass, const Sight& sight, const Tiles& wanted, const Area& area);
    void add(const Seen& thing, const Patch& patch);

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
