// How fast a stroke, a swipe or a swing was.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eTPSPEED, NONE, AVOID, MIN, NORMAL, FAST, MAX, NUM)
NAMED_ENUM(eTPSPEED_SIMPLE, NONE, AVOID, NORMAL, MAX, NUM)

// Too slow, right, or too fast.
constexpr eTPSPEED_SIMPLE simpleSpeed(eTPSPEED speed)
{
    switch (speed) {
    case eTPSPEED::AVOID: return eTPSPEED_SIMPLE::AVOID;
    case eTPSPEED::MIN:
    case eTPSPEED::NORMAL:
    case eTPSPEED::FAST: return eTPSPEED_SIMPLE::NORMAL;
    case eTPSPEED::MAX: return eTPSPEED_SIMPLE::MAX;
    default: return eTPSPEED_SIMPLE::NONE;
    }
}
