#pragma once
#include "tests/player/Player.hpp"

// Rolls there and back once, right across the dough.
void rollDough(Player& player);
