// Which triangles of a shape a view needs, and where. Without a graphics chip a triangle that is handed over costs some twenty times
// as much as sorting it out here.
#pragma once
#include "engine/draw/View.hpp"
#include "engine/shapes/Shape.hpp"
#include <array>
#include <span>

enum Pass : uint8_t {
    BODY    = 1,
    DRAWING = 2,    // faces, labels and shine that lie on a body
    RIM     = 4,    // a band along the edges where the near side ends: the line round a thing
    FOOT    = 8,    // the near side, pushed out: the line where it stands on another or dips into it
    SHADOW  = 16,
    BORDER  = 32,    // not drawn: every edge where the near side ends, with a line or without
};

struct Facet {                          // a triangle or, for RIM and BORDER, an edge
    std::array<uint32_t, 3> corners;    // of an edge, the last two are the same
    int16_t                 left, bottom, right, top;
    float                   nearest, farthest;    // as the depth buffer counts, from -1 to 1
    uint8_t                 passes;

    Area area() const { return {left, bottom, right, top}; }
    bool isSmall() const { return (right - left) * (top - bottom) < 400; }
};

// What a view needs of one closed surface, or of all the drawings on a shape.
struct Patch {
    uint32_t number;    // no other has it
    uint8_t  model;
    uint8_t  passes  = 0;       // of all its facets
    bool     isWhole = true;    // nothing of it is too near for the camera
    int      line    = 0;       // so many pixels RIM and FOOT reach beyond their facets' areas
    float    nearest = 1;       // of all its facets
    Area     area;              // with the line

    std::span<const Facet> facets;
    const vec4*            points = nullptr;    // of each corner: pixels, depth and 1; of one that is too near, all four times its w

    bool isPlain() const { return area.pixels() > 220 * int(facets.size()); }    // few and large triangles: a wall, a table, a board
};

class Facets {
public:
    Facets()                    = default;
    Facets(Facets&&)            = default;    // no copies: the patches point into its lists
    Facets& operator=(Facets&&) = default;

    void clear();
    void findSeen(const Shape& shape, const Pose& pose, const View& view, int model, int lines);    // lines: RIM, FOOT, both or none
    void findShadow(const Shape& shape, const Pose& pose, const View& sun);

    const Area&            area() const { return m_area; }
    std::span<const Patch> patches() const { return m_patches; }

private:
    class Finder;

    std::vector<vec4>  m_points;
    std::vector<Facet> m_facets;
    std::vector<Patch> m_patches;
    Area               m_area;
};

inline glm::dvec3 rayTo(const vec4& point) { return {point.x, point.y, point.w}; }    // one of a patch's

bool isMirrored(const Pose& pose);
