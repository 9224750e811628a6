/*
 * Plays the chopping scene with tapKnife, the mix for fairness and the other two foods for a sure
 * win.
 */
#include "tests/game/MG/MG025_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG025_SupereChop";
constexpr int         MIX = 0, CABBAGE = 1, CHOCOLATE = 2;

}

TEST(Chopping, isFair) { expectFairGame(SCENE, MIX, tapKnife); }

TEST(Chopping, cabbageAndChocolateCanBeWonOnHard)
{
    for (const int variant : {CABBAGE, CHOCOLATE}) expectSureHandExcels(SCENE, variant, tapKnife);
}
