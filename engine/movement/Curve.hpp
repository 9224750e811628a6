// A value that travels through moments. It slows down only where it turns back or stops.
#pragma once
#include "engine/content/Content.hpp"
#include <vector>

// How a moment is reached from the one before. Soft: along one curve with its neighbours. Stay: not before its time.
NAMED_ENUM(Pace, soft, even, drop, rise, snap, spring, stay)

struct Moment {
    float second;
    vec4  value;
    Pace  pace  = Pace::soft;
    vec4  slope = vec4(0);    // of the curve through it
};

class Curve {
public:
    float late = 0;    // seconds by which it trails behind the others

    bool  isEmpty() const { return m_moments.empty(); }
    bool  isMoving() const { return m_moments.size() > 1; }
    float end() const { return m_moments.empty() ? 0 : m_moments.back().second; }
    void  add(const Moment& moment) { m_moments.push_back(moment); }    // in their order
    void  finish(float length, bool loop);                              // a loop travels on to its own beginning
    vec4  at(float second) const;

private:
    std::vector<Moment> m_moments;
    float               m_loop = 0;    // its length
};
