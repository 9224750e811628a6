// Whole numbers from the game's dice.
#pragma once
#include "engine/world/Chance.hpp"

struct ktRand {
    static void ktInitRand(int iSeed) { gameDice().seed(iSeed); }
    static int  ktGetRand(int iMax) { return randomInt(0, iMax); }    // never iMax itself
};
