// Places, turns and sizes. Angles are degrees, turned about z, then x, then y.
#pragma once
#include <glm/ext/quaternion_float.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <limits>

using glm::vec2, glm::vec3, glm::vec4, glm::quat;

// For an axis that stays as it is:  object->setWorldPosition({KEEP, 3, KEEP})
constexpr float KEEP = std::numeric_limits<float>::quiet_NaN();
vec3            keeping(vec3 wanted, vec3 present);

// Reads 0 up to, not including, 360, whatever was written.
class Angle {
public:
    Angle(float degrees = 0) : m_degrees(degrees >= 0 && degrees < 360 ? degrees : wrapped(degrees)) {}
           operator float() const { return m_degrees; }
    Angle& operator+=(float degrees) { return *this = m_degrees + degrees; }
    Angle& operator-=(float degrees) { return *this = m_degrees - degrees; }

private:
    static float wrapped(float degrees);
    float        m_degrees;
};

struct Angles {
    Angle x, y, z;

    Angles() = default;
    Angles(float x, float y, float z) : x(x), y(y), z(z) {}
    Angles(vec3 v) : Angles(v.x, v.y, v.z) {}
           operator vec3() const { return {x, y, z}; }
    Angle& operator[](int axis) { return axis == 0 ? x : axis == 1 ? y : z; }
    float  operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : z; }
    bool   isZero() const { return x == 0 && y == 0 && z == 0; }
};

// The three directions of a turned and scaled thing. (glm's matrices would double the time to compile a small class.)
struct Axes {
    vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};

    vec3 operator*(vec3 v) const { return x * v.x + y * v.y + z * v.z; }
    Axes operator*(const Axes& inner) const { return {*this * inner.x, *this * inner.y, *this * inner.z}; }
    bool operator==(const Axes&) const = default;
};

// Where something is, seen from outside.
struct Pose {
    Axes axes;
    vec3 at{0};

    vec3 operator*(vec3 point) const { return axes * point + at; }
    Pose operator*(const Pose& inner) const { return {axes * inner.axes, *this * inner.at}; }
    bool operator==(const Pose&) const = default;
};

Axes   turned(const Angles& angles);
Angles anglesOf(const Axes& turn);
Pose   inverse(const Pose& pose);    // of flat things too: 0 along what they lack

// Whole turns. In `a * b`, b is applied first; `turn * direction` turns a direction.
quat   quatOf(const Angles& angles);
Angles anglesOf(quat turn);    // it need not have length 1
quat   turnAbout(vec3 axis, float degrees);
quat   lookingAlong(vec3 forward, vec3 up = {0, 1, 0});    // brings +z onto `forward`
