#pragma once
#include "tests/player/Player.hpp"

// One touch at the leaf: a tap on the sieve, the filling, or a pull.
void wrapCabbage(Player& player);
