// The edges of a shape along which its outline can run.
#pragma once
#include "engine/shapes/Shape.hpp"

struct Fold {
    uint32_t from, to;      // corners
    uint32_t one, other;    // the triangles that meet there
};

const std::vector<Fold>& foldsOf(const Shape& shape);    // found once
