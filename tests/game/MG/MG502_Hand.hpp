#pragma once
#include "tests/player/Player.hpp"

// Whatever comes next: arms or ink sac are pulled out at a good speed, a cut is made, or the skin pulled off.
void cleanSquid(Player& player);
