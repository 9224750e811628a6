// What hangs on a person and swings by itself: hair, cap, moustache. Its tip is drawn by a spring to where its joint would carry it.
#pragma once
#include "engine/world/Space.hpp"

class Dangle {
public:
    vec3  tip{0};      // at rest, seen from the joint
    float pull = 0;    // per second, squared
    float drag = 0;    // per second
    float most = 0;    // so far it stays behind, at the most

    void settle(const Pose& joint) { m_at = joint * tip; }
    void leaveBehind(const Pose& move);    // the space that it is measured in has moved; `move` leads from the old one to the new
    void follow(const Pose& joint, float seconds);

    // The joint turns towards where the tip really is, and grows or shrinks along the way.
    Axes bend(const Pose& joint) const;
    vec3 stretch(const Pose& joint) const;

private:
    vec3 m_at{0};
    vec3 m_speed{0};
};
