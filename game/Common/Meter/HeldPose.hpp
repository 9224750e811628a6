// Animators that the gauges use as a ruler: one moment of a state is shown, and stays.
#pragma once
#include "engine/movement/Animator.hpp"

// `share` runs from 0 to 1 over the present state. Without an animator nothing happens.
inline void holdPose(Ref<Animator> animator, float share = 0)
{
    if (!animator) return;
    animator->play(animator->now().state, 0, 0, share);
    animator->setSpeed(0);
}

inline void holdPoseAtSecond(Ref<Animator> animator, float second)
{
    if (animator && animator->now().length > 0) holdPose(animator, second / animator->now().length);
}
