#pragma once
#include "tests/player/Player.hpp"

// One leaf, or a piece of it, at a good speed.
void tearLeaf(Player& player);
