#include "engine/touch/Touch.hpp"
#include "engine/content/Content.hpp"
#include "engine/physics/Physics.hpp"
#include <algorithm>
#include <glm/common.hpp>

CONTENT(Box, size, centre, isTrigger);

std::optional<vec3> Box::hit(const Ray& ray) const
{
    if (!enabled || !object->active()) return {};
    const Pose& pose = object->world();
    const Pose  back = inverse(pose);
    const vec3  from = back * ray.from - centre, along = back.axes * ray.along;
    const vec3  a = (-size * 0.5f - from) / along, b = (size * 0.5f - from) / along;
    const vec3  in = glm::min(a, b), out = glm::max(a, b);
    const float first = std::max({in.x, in.y, in.z}), last = std::min({out.x, out.y, out.z});
    if (!(first <= last && last >= 0)) return {};
    return ray.from + ray.along * std::max(first, 0.f);
}

void Box::created() { addSolid(*this); }
