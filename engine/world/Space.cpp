#include "engine/world/Space.hpp"
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

static constexpr float DEGREE = 0.017453292f;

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
    const float x = std::asin(std::clamp(-turn.z.y, -1.f, 1.f));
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
