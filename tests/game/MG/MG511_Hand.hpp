#pragma once
#include "tests/player/Player.hpp"

// Whatever comes next: a joint is bent up and down, or the meat is drawn out.
void crackLeg(Player& player);
