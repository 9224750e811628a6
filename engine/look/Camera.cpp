#include "engine/look/Camera.hpp"
#include "engine/content/Content.hpp"
#include <cmath>

CONTENT(Camera, fieldOfView);

static float halfView(const Camera& camera) { return std::tan(camera.fieldOfView * 0.00872664626f); }

vec2 Camera::toScreen(vec3 place) const
{
    const vec3 seen = inverse(object->world()) * place;
    return screenSize * 0.5f + vec2(seen) * (screenSize.y * 0.5f / (seen.z * halfView(*this)));
}

Ray Camera::ray(vec2 screen) const
{
    const vec2  off  = (screen - screenSize * 0.5f) * (halfView(*this) / (screenSize.y * 0.5f));
    const Pose& pose = object->world();
    return {pose.at, pose.axes * vec3(off, 1)};
}
