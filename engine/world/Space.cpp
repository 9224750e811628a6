#include "engine/world/Space.hpp"
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

static constexpr float DEGREE = 0.017453292f;

vec3 keeping(vec3 wanted, vec3 present)
{
    for (int axis = 0; axis < 3; ++axis)
        if (std::isnan(wanted[axis])) wanted[axis] = present[axis];
    return wanted;
}

float Angle::wrapped(float degrees)
{
    degrees -= 360 * std::floor(degrees / 360);
    return degrees < 360 ? degrees : 0;    // a hair below 0 becomes 360
}

static vec2 cosSin(float degrees) { return degrees == 0 ? vec2(1, 0) : vec2(std::cos(degrees * DEGREE), std::sin(degrees * DEGREE)); }

Axes turned(const Angles& angles)
{
    const vec2 x = cosSin(angles.x), y = cosSin(angles.y), z = cosSin(angles.z);
    return {{y.x * z.x + y.y * x.y * z.y, x.x * z.y, x.y * y.x * z.y - y.y * z.x},
            {y.y * x.y * z.x - y.x * z.y, x.x * z.x, y.y * z.y + y.x * x.y * z.x},
            {y.y * x.x, -x.y, y.x * x.x}};
}

Angles anglesOf(const Axes& turn)
{
    const float x = std::atan2(-turn.z.y, std::hypot(turn.z.x, turn.z.z));
    if (std::abs(turn.z.y) > 0.999999f)    // straight up or down: all of the turn is told as y
        return vec3(x, std::atan2(-turn.x.z, turn.x.x), 0) / DEGREE;
    return vec3(x, std::atan2(turn.z.x, turn.z.z), std::atan2(turn.x.y, turn.y.y)) / DEGREE;
}

Pose inverse(const Pose& pose)
{
    const auto& [x, y, z] = pose.axes;
    const float volume    = glm::dot(x, glm::cross(y, z));
    const auto  over      = [](vec3 axis) { return axis / std::max(glm::dot(axis, axis), 1e-12f); };
    const vec3  rows[]    = {volume != 0 ? glm::cross(y, z) / volume : over(x), volume != 0 ? glm::cross(z, x) / volume : over(y),
                         volume != 0 ? glm::cross(x, y) / volume : over(z)};
    const Axes back{{rows[0].x, rows[1].x, rows[2].x}, {rows[0].y, rows[1].y, rows[2].y}, {rows[0].z, rows[1].z, rows[2].z}};
    return {back, back * -pose.at};
}

quat quatOf(const Angles& angles)
{
    return turnAbout({0, 1, 0}, angles.y) * turnAbout({1, 0, 0}, angles.x) * turnAbout({0, 0, 1}, angles.z);
}

Angles anglesOf(quat turn)
{
    const glm::mat3 axes = glm::mat3_cast(glm::normalize(turn));
    return anglesOf(Axes{axes[0], axes[1], axes[2]});
}

quat turnAbout(vec3 axis, float degrees)
{
    return axis == vec3(0) ? quat(1, 0, 0, 0) : glm::angleAxis(degrees * DEGREE, glm::normalize(axis));
}

quat lookingAlong(vec3 forward, vec3 up)
{
    if (forward == vec3(0)) return quat(1, 0, 0, 0);
    const vec3 z = glm::normalize(forward);
    vec3       x = glm::cross(up, z);
    if (glm::dot(x, x) < 1e-12f) x = std::abs(z.x) < 0.9f ? vec3(1, 0, 0) - z * z.x : glm::cross(vec3(0, 1, 0), z);    // along `up` itself
    x = glm::normalize(x);
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}
