#include "game/Common/Yaji/ArrowFacing.hpp"
#include "engine/look/Camera.hpp"

#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

CONTENT(ArrowFacing, m_bUpright);

namespace {

// Below 0 along x for a mirrored thing.
vec3 sizeOf(const Axes& axes)
{
    const float sign = glm::dot(glm::cross(axes.x, axes.y), axes.z) < 0 ? -1.f : 1.f;
    return {glm::length(axes.x) * sign, glm::length(axes.y), glm::length(axes.z)};
}

float middleOf(float a, float b, float c) { return std::max(std::min(a, b), std::min(std::max(a, b), c)); }

// Seen edge on, it shows its upper side.
quat tippedTowards(vec3 eye)
{
    const vec3 face(0, eye.y > -0.1f ? 1 : -1, 0);
    const vec3 axis = glm::cross(face, eye);
    return glm::normalize(quat(1 + glm::dot(face, eye), axis.x, axis.y, axis.z));
}

}

void ArrowFacing::lateFrame()
{
    const Ref<Camera> camera = Camera::drawing(object->layer);
    const Axes        axes   = object->parent()->world().axes;
    const vec3        size   = sizeOf(axes);
    if (!camera || std::abs(size.x * size.y * size.z) < 1e-12f) return;

    // A turn below an uneven scale would shear the picture, so the scale is undone here and given again after the turn.
    object->scale = 1.f / size;

    const quat own  = quatOf(anglesOf(Axes{axes.x / size.x, axes.y / size.y, axes.z / size.z}));
    const quat view = glm::inverse(own) * camera->object->worldRotation();

    const Ref<Object> picture = object->childAt(0);
    picture->setRotation(m_bUpright ? view : tippedTowards(view * vec3(0, 0, -1)));
    picture->scale = m_bUpright ? vec3(middleOf(std::abs(size.x), size.y, size.z)) : size;
}
