/*
 * Gives shape names numbers in the order they are first asked for, and converts places to and from
 * angle, height and distance.
 */
#include "game/kitchen/people/Stance.hpp"
#include <algorithm>
#include <cmath>
#include <vector>

static std::vector<std::string>& shapeNames()
{
    static std::vector<std::string> names{""};
    return names;
}

int shapeNumber(const std::string& name)
{
    std::vector<std::string>& names  = shapeNames();
    const size_t              number = std::ranges::find(names, name) - names.begin();
    if (number == names.size()) names.push_back(name);
    return int(number);
}

const std::string& shapeName(int number) { return shapeNames().at(number); }

// The angle is in radians, from +x towards +z: (3, 5, 4) becomes about (0.93, 5, 5).
vec3 aroundBody(vec3 place) { return {std::atan2(place.z, place.x), place.y, std::hypot(place.x, place.z)}; }

vec3 fromAroundBody(vec3 around) { return {around.z * std::cos(around.x), around.y, around.z * std::sin(around.x)}; }
