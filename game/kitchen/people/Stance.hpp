// How a person stands at one moment: the values that clips move, and from which a Figure finds the places of all its parts.
#pragma once
#include "engine/world/Space.hpp"
#include <string>

enum BodySide { LEFT_SIDE, RIGHT_SIDE };    // the person's own

// The head of content/motion/clips.yaml tells what each one means. They are numbers of places in a Stance.
enum Limb {
    // The whole body
    PLACE,
    SPIN,
    HIPS,
    SWAY,
    TALL,
    CHEST,
    BREATH,
    TREMBLE,

    // The head
    NECK,
    HEAD,
    HEAD_TALL,
    NOD,
    LOOK,
    CAP,
    MOUSTACHE,

    // The face
    EYES,
    BROWS,
    MOOD,    // comes with the eyes; the mouth may have shapes of its own for it
    MOUTH,
    SOOT,

    // Pairs: add the BodySide. Both are written as if they were left.
    SHOULDER,
    HAND     = SHOULDER + 2,
    PALM     = HAND + 2,
    ELBOW    = PALM + 2,
    AT_HEAD  = ELBOW + 2,
    AT_PLACE = AT_HEAD + 2,
    FOOT     = AT_PLACE + 2,
    TOES     = FOOT + 2,
    FINGERS  = TOES + 2,

    LIMBS = FINGERS + 2
};

constexpr int operator+(Limb pair, BodySide side) { return int(pair) + int(side); }

inline bool isPair(int limb) { return limb >= SHOULDER; }
inline bool isShape(int limb)
{
    return limb >= FINGERS || (limb >= EYES && limb <= SOOT);
}    // one is chosen: there is nothing between two

// Units of the model and degrees; a single number lies in x. Shapes go by their shapeNumber(), soot is how many smudges there are.
struct Stance {
    vec3 limbs[LIMBS]{};

    vec3&       operator[](int limb) { return limbs[limb]; }
    const vec3& operator[](int limb) const { return limbs[limb]; }
};

int                shapeNumber(const std::string& name);    // 0 for no name
const std::string& shapeName(int number);

// A hand's place is kept as angle, height and distance: so it travels round the body, not through it.
vec3 aroundBody(vec3 place);
vec3 fromAroundBody(vec3 around);

// From the left side to the right.
inline vec3 mirrored(vec3 place) { return {-place.x, place.y, place.z}; }
inline vec3 mirroredTurn(vec3 angles) { return {angles.x, -angles.y, -angles.z}; }
inline vec3 placeOn(BodySide side, vec3 place) { return side == RIGHT_SIDE ? mirrored(place) : place; }
inline vec3 turnOn(BodySide side, vec3 angles) { return side == RIGHT_SIDE ? mirroredTurn(angles) : angles; }
