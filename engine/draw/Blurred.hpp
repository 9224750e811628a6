// A shape with fewer triangles, good enough to throw its shadow.
#pragma once
#include "engine/shapes/Shape.hpp"

// Corners that lie within `blur` units and look the same way have become one. Made once for each step of blur.
const Shape& blurred(const Shape& shape, float blur);
