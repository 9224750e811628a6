// Which triangles of a shape a view needs, and where. Without a graphics chip a triangle that is handed over costs some twenty times
// as much as sorting it out here.
#pragma once
#include "engine/draw/View.hpp"
#include "engine/shapes/Shape.hpp"
#include <array>

enum Pass : uint8_t {
    BODY    = 1,
    DRAWING = 2,    // faces, labels and shine that lie on a body
    RIM     = 4,    // a band along the edges where the near side ends: the line round a thing
    FOOT    = 8,    // the near side, pushed out: the line where it stands on another or dips into it
    SHADOW  = 16,
};

class Facets {
public:
    void clear();
    void findSeen(const Shape& shape, const Pose& pose, const View& view, int lines);    // lines: RIM, FOOT, both or none
    void findShadow(const Shape& shape, const Pose& pose, const View& sun);

    const Area& area() const { return m_area; }
    void        gather(Pass pass, const Area& area, std::vector<uint32_t>& order) const;

private:
    using Triangle = std::array<uint32_t, 3>;
    struct Facet {
        Triangle corners;
        int16_t  left, bottom, right, top;
        uint8_t  passes;
    };
    void add(const Triangle& corners, const Area& area, int passes);

    std::vector<Facet> m_facets;
    Area               m_area;
    int                m_passes = 0;    // of all of them
};

bool isMirrored(const Pose& pose);
