// Rectangles of pixels, counted from the bottom left.
#pragma once
#include <algorithm>

// Spans from left and bottom up to but not including right and top, and counts as empty as soon as
// one pair of sides meets or crosses.
struct Area {
    int left = 0, bottom = 0, right = 0, top = 0;

    bool isEmpty() const { return left >= right || bottom >= top; }
    int  pixels() const { return isEmpty() ? 0 : (right - left) * (top - bottom); }
    bool touches(const Area& other) const { return !within(other).isEmpty(); }
    Area grown(int by) const { return isEmpty() ? *this : Area{left - by, bottom - by, right + by, top + by}; }
    bool operator==(const Area&) const = default;

    Area within(const Area& other) const
    {
        return {std::max(left, other.left), std::max(bottom, other.bottom), std::min(right, other.right), std::min(top, other.top)};
    }
    // An empty one adds nothing, so a default Area can start a sum. Otherwise the result also
    // takes in all that lies between the two.
    Area with(const Area& other) const
    {
        if (isEmpty()) return other;
        if (other.isEmpty()) return *this;
        return {std::min(left, other.left), std::min(bottom, other.bottom), std::max(right, other.right), std::max(top, other.top)};
    }
};
