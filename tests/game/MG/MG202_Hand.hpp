#pragma once
#include "game/MG/MG202/MG202_TearLeaf.hpp"
#include "tests/player/Cook.hpp"

// Has minded the numbers, and pulls off the next piece.
inline void pullNext(Cook& cook)
{
    if (const Ref<Object> place = cook.game<MG202_TearLeaf>()->GetNext()) cook.swipe(place, 90);
    else cook.frames(1);
}
