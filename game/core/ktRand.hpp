// Whole numbers from the engine's dice.
#pragma once

struct ktRand {
    static void ktInitRand(int iSeed);
    static int  ktGetRand(int iMax);    // from 0 up to, not including, iMax
};
