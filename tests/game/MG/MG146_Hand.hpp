#pragma once
#include "tests/player/Player.hpp"

// Spins the dough as long as the guide does, lets go, and flicks it up again whenever it lands.
void spinDough(Player& player);
