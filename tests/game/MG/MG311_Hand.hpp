#pragma once
#include "tests/player/Player.hpp"

// Pulls the basket down, and up again when the food is golden.
void fryGolden(Player& player);
