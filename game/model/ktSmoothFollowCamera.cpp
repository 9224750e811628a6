/*
 * Places the object anew in each late frame from the target's position, easing only its height
 * over time.
 */
#include "game/model/ktSmoothFollowCamera.hpp"

#include "game/model/ktMath.hpp"

CONTENT(ktSmoothFollowCamera, target, distance, height, heightDamping, rotationDamping, lookAtAngle);

void ktSmoothFollowCamera::lateFrame()
{
    if (!target) return;

    // The share of a gap to close in this frame: damping 2 at 0.05 seconds gives 0.1. The clamp
    // keeps a long frame from overshooting the goal.
    const auto shareOf = [](float damping) { return ktMath_Def::CLAMP(damping * frameTime(), 0, 1); };
    const vec3 goal    = target->worldPosition();

    const float turn    = ktMath::ktMath_RoundDeg_180(ktMath::ktMath_RoundDeg(target->worldAngles().y - lookAtAngle));
    // Starts from lookAtAngle each time, not from the last heading, so the lean does not build up;
    // a damping of 0 keeps lookAtAngle.
    const float heading = lookAtAngle + turn * shareOf(rotationDamping);

    vec3 place = goal - ktMath::ktMath_GetRotToVec(0, heading, float(distance));
    place.y    = std::lerp(object->worldPosition().y, goal.y + float(height), shareOf(heightDamping));

    object->setWorldPosition(place);
    object->lookAt(goal);
}
