// A rough picture of how far one sees, a dot every few pixels. It tells what is hidden, so that it is never handed over:
// without a graphics chip a hidden pixel costs nearly as much as one that is seen. In doubt a thing counts as seen.
#pragma once
#include "engine/draw/Crew.hpp"
#include "engine/draw/Facets.hpp"
#include "engine/draw/Tiles.hpp"
#include <memory>

// A facet as equations in pixels; also right for one that reaches behind the camera.
struct Plane {
    glm::dvec3 sides[3];    // x, y and 1 times each of these is 0 or more inside it
    glm::dvec3 depth;
    bool       isEdgeOn;    // then the equations say nothing

    Plane(const Patch& patch, const Facet& facet);

    double depthAt(int x, int y) const { return depth.x * x + depth.y * y + depth.z; }
    bool   touches(const Area& area) const
    {
        return !isEdgeOn && std::ranges::all_of(sides, [&](const glm::dvec3& side) {
            return side.x * (side.x < 0 ? area.left : area.right) + side.y * (side.y < 0 ? area.bottom : area.top) + side.z >= 0;
        });
    }
};

class Sight {
public:
    void begin(const View& view);    // nothing stands in the way
    void forget(const Area& area);
    bool isWide(const Patch& patch) const;                                     // else it hides too little to be added
    void beginToAdd(std::vector<const Patch*> patches, const Tiles& where);    // of solid things, where they were forgotten
    void endAdding();

    // Is any of it seen in this area? By the nearest point, which is quick, or by a body's whole plane.
    bool shows(float nearest, const Area& area) const;
    bool shows(const Patch& patch, const Facet& facet, const Area& area) const;
    bool shows(const Patch& patch, const Plane& plane, const Area& area) const;
    bool showsInTile(const Patch& patch, const Plane& plane, const Area& tile) const;    // as if it filled all of it

    bool meetsOther(const Patch& patch, const Facet& facet) const;    // it is seen, and so is another model close to it

private:
    // A dot stands for the square to the right of it and above. Only a patch that covers all of that square can take it,
    // so a crack between two things is never taken for closed.
    struct Dot {
        float    depth  = 1;
        uint32_t patch  = 0;
        uint32_t border = 0;    // the patch whose border last ran through the square
        uint8_t  model  = 0;

        void offer(const Patch& by, float itsDepth);
    };

    Area  squaresOf(const Area& area) const;
    Area  dotsRound(const Area& area) const;
    Area  dotsIn(const Area& area) const;
    float dentAt(float depth) const { return m_dent.x + m_dent.y * depth; }
    bool  anyDot(const Area& dots, int step, auto test) const;
    bool  anyRow(const Plane& plane, const Area& dots, double grown, auto test) const;
    bool  showsIn(const Area& dots, float nearest) const;
    void  add(const Patch& patch, const Tiles& where, const Area& band);
    void  markBorder(const Patch& patch, const Facet& edge, const Area& dots);
    void  fill(const Patch& patch, const Facet& facet, const Area& dots);
    void  fillFew(const Patch& patch, const Facet& facet, const Area& dots);

    std::vector<Dot> m_dots;         // none until something stands in the way
    Area             m_all;          // in dots
    int              m_shift = 2;    // from dots to pixels
    vec2             m_dent{0};      // how much deeper than its dots a surface may lie between them

    std::unique_ptr<Errands> m_adding;
};
