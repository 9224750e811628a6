// The omelette's six steps: what waits in the kitchen for each, and the hand that plays it.
#pragma once
#include "tests/game/MG/MG005_Hand.hpp"
#include "tests/game/MG/MG016_Hand.hpp"
#include "tests/game/MG/MG018_Hand.hpp"
#include "tests/game/MG/MG141_Hand.hpp"
#include "tests/game/MG/MG230_Hand.hpp"
#include "tests/game/MG/MG353_Hand.hpp"
#include "tests/player/Cook.hpp"

struct RecipeStep {
    const char* food;
    Cook::Moves hand;
};

// clang-format off
inline const RecipeStep OMELETTE_STEPS[] = {
    {"MENU_GameSelect_141_00", grateFood},
    {"MENU_GameSelect_016_00", crackEggs},
    {"MENU_GameSelect_353_00", openMilkBottles},
    {"MENU_GameSelect_005_06", stirBowl},
    {"MENU_GameSelect_018_00", butterPan},
    {"MENU_GameSelect_230_00", makeOmelette},
};
// clang-format on
