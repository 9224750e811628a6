#pragma once
#include "tests/player/Player.hpp"

// Cuts the next orange, and lets the caterpillars go.
void cutOrange(Player& player);
