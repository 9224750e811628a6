#pragma once
#include "tests/player/Player.hpp"

// Spins the dough until it can be thrown, lets go, and flicks it up again whenever it lands.
void spinDough(Player& player);
