#pragma once
#include "tests/player/Player.hpp"

// Whatever comes next: the head is waggled once up and down, or one part is pulled off.
void peelShrimp(Player& player);
