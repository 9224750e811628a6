// The game's small maths vocabulary. Angles are degrees unless a name ends in _RAD.
#pragma once
#include "engine/Component.hpp"

#include <cmath>
#include <cstdint>
#include <string_view>
#include <type_traits>

// Holds no state: all of it is static. The vector helpers stand on one another: VEC3_SQUARE_LEN on
// VEC3_DOT, LEN on VEC3_SQUARE_LEN, DIST and VEC3_NORMALIZE on LEN, so a change to VEC3_DOT
// reaches them all.
struct ktMath_Def {
    static constexpr float DEG_TO_RAD(float deg) { return deg * 0.017453292f; }
    // Rounded to float like its counterpart, so an angle taken there and back may differ in its
    // last digits; compare with a tolerance.
    static constexpr float RAD_TO_DEG(float rad) { return rad * 57.295776f; }

    static vec2 VEC2(float x, float y) { return {x, y}; }
    static vec3 VEC3(float x, float y, float z) { return {x, y, z}; }
    static vec4 VEC4(float x, float y, float z, float w) { return {x, y, z, w}; }

    static float SIN_DEG(float angle) { return std::sin(DEG_TO_RAD(angle)); }
    static float COS_DEG(float angle) { return std::cos(DEG_TO_RAD(angle)); }
    static float TAN_DEG(float angle) { return std::tan(DEG_TO_RAD(angle)); }
    // Answers -90 to 90. A ratio outside -1 to 1 gives NaN, so a quotient that rounding may push
    // to 1.0000001 has to go through CLAMP first.
    static float ASIN_DEG(float ratio) { return RAD_TO_DEG(std::asin(ratio)); }
    // The vertical part comes first: (1, 0) gives 90, (0, 1) gives 0. Dividing y by x beforehand
    // would lose the quadrant.
    static float ATAN2_DEG(float y, float x) { return RAD_TO_DEG(std::atan2(y, x)); }    // -180 to 180

    static float SIN_RAD(float angle) { return std::sin(angle); }
    static float COS_RAD(float angle) { return std::cos(angle); }
    static float TAN_RAD(float angle) { return std::tan(angle); }
    static float ASIN_RAD(float ratio) { return std::asin(ratio); }
    static float ATAN2_RAD(float y, float x) { return std::atan2(y, x); }

    static float ABS(float x) { return std::abs(x); }
    static float SQRT(float x) { return std::sqrt(x); }

    // The minimum is asked first, so it also wins over a smaller maximum.
    static constexpr float CLAMP(float x, float min, float max) { return x < min ? min : x > max ? max : x; }

    static vec3  VEC3_SUB(vec3 v1, vec3 v2) { return v1 - v2; }
    // The order decides the sign: (1, 0, 0) with (0, 1, 0) gives (0, 0, 1), the other way round
    // (0, 0, -1).
    static vec3  VEC3_CROSS(vec3 v1, vec3 v2) { return {v1.y * v2.z - v1.z * v2.y, v1.z * v2.x - v1.x * v2.z, v1.x * v2.y - v1.y * v2.x}; }
    static float VEC3_DOT(vec3 v1, vec3 v2) { return v1.x * v2.x + v1.y * v2.y + v1.z * v2.z; }
    // Squared lengths spare the root, but a limit must then be squared as well: closer than 5
    // means below 25.
    static float VEC2_SQUARE_LEN(vec2 v) { return v.x * v.x + v.y * v.y; }
    static float VEC3_SQUARE_LEN(vec3 v) { return VEC3_DOT(v, v); }
    static float VEC3_SQUARE_DIST(vec3 v1, vec3 v2) { return VEC3_SQUARE_LEN(v1 - v2); }
    static float LEN(vec3 vec3Pos) { return std::sqrt(VEC3_SQUARE_LEN(vec3Pos)); }
    static float DIST(vec3 vec3Pos1, vec3 vec3Pos2) { return LEN(vec3Pos1 - vec3Pos2); }

    // What is too short to have a direction gives zero.
    static vec3 VEC3_NORMALIZE(vec3 v)
    {
        const float length = LEN(v);
        // Dividing by a length of 0 would spread NaN into whatever uses the result. Callers must
        // expect a zero vector as well as one of length 1.
        return length > 0.00001f ? v / length : vec3(0);
    }

    // Both give a colour from 0 to 1.
    static vec4 FCOLOR(float r, float g, float b, float a) { return {r, g, b, a}; }
    // The bytes become floats before the division, so 128 gives about 0.502 and not an integer 0.
    // An argument of 256 wraps to 0 on its way into uint8_t.
    static vec4 COLOR(uint8_t r, uint8_t g, uint8_t b, uint8_t a) { return vec4(r, g, b, a) / 255.f; }

    static constexpr float INT_TO_FLOAT(int value) { return float(value); }
    // Cuts towards zero: 2.9 gives 2 and -2.9 gives -2. The value must fit an int.
    static constexpr int   FLOAT_TO_INT(float value) { return int(value); }

    // A text counts when it is not empty.
    static constexpr auto TO_BOOLEAN = []<class T>(const T& value) {
        // Null is asked first because nullptr can also pass as a const char*, whose text would
        // then be read. Text counts by its length and not its meaning, so "0" and "false" are both
        // true.
        if constexpr (std::is_null_pointer_v<T>) return false;
        else if constexpr (std::is_convertible_v<T, std::string_view>) return !std::string_view(value).empty();
        else return bool(value);
    };

    // Each also goes by a longer name.
    // clang-format off
    static constexpr auto& KT_MATH_DEG_TO_RAD       = DEG_TO_RAD;
    // These are references to the same functions, not copies. A function named here must keep a
    // single overload, or auto& can no longer tell which one is meant.
    static constexpr auto& KT_MATH_RAD_TO_DEG       = RAD_TO_DEG;
    static constexpr auto& KT_MATH_VEC2             = VEC2;
    static constexpr auto& KT_MATH_VEC3             = VEC3;
    static constexpr auto& KT_MATH_VEC4             = VEC4;
    static constexpr auto& KT_MATH_SIN_DEG          = SIN_DEG;
    static constexpr auto& KT_MATH_COS_DEG          = COS_DEG;
    static constexpr auto& KT_MATH_TAN_DEG          = TAN_DEG;
    static constexpr auto& KT_MATH_ASIN_DEG         = ASIN_DEG;
    static constexpr auto& KT_MATH_ATAN2_DEG        = ATAN2_DEG;
    static constexpr auto& KT_MATH_SIN_RAD          = SIN_RAD;
    static constexpr auto& KT_MATH_COS_RAD          = COS_RAD;
    static constexpr auto& KT_MATH_TAN_RAD          = TAN_RAD;
    static constexpr auto& KT_MATH_ASIN_RAD         = ASIN_RAD;
    static constexpr auto& KT_MATH_ATAN2_RAD        = ATAN2_RAD;
    static constexpr auto& KT_MATH_ABS              = ABS;
    static constexpr auto& KT_MATH_SQRT             = SQRT;
    static constexpr auto& KT_MATH_VEC3_SUB         = VEC3_SUB;
    static constexpr auto& KT_MATH_VEC3_CROSS       = VEC3_CROSS;
    static constexpr auto& KT_MATH_VEC3_DOT         = VEC3_DOT;
    static constexpr auto& KT_MATH_LEN              = LEN;
    static constexpr auto& KT_MATH_DIST             = DIST;
    static constexpr auto& KT_MATH_VEC3_SQUARE_LEN  = VEC3_SQUARE_LEN;
    static constexpr auto& KT_MATH_VEC3_SQUARE_DIST = VEC3_SQUARE_DIST;
    static constexpr auto& KT_MATH_VEC3_NORMALIZE   = VEC3_NORMALIZE;
    static constexpr auto& KT_MATH_VEC2_SQUARE_LEN  = VEC2_SQUARE_LEN;
    static constexpr auto& KT_MATH_CLAMP            = CLAMP;
    static constexpr auto& KT_MATH_INT_TO_FLOAT     = INT_TO_FLOAT;
    static constexpr auto& KT_MATH_FLOAT_TO_INT     = FLOAT_TO_INT;
    // Works because TO_BOOLEAN is a lambda object; a reference cannot bind to a function template.
    static constexpr auto& KT_MATH_TO_BOOLEAN       = TO_BOOLEAN;
    static constexpr auto& KT_UT_FCOLOR             = FCOLOR;
    static constexpr auto& KT_UT_COLOR              = COLOR;
    // clang-format on
};
