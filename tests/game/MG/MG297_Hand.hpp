#pragma once
#include "tests/player/Player.hpp"

// Winds cream onto the cone, up to its tip.
void windCream(Player& player);
