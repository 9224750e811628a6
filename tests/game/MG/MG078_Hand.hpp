#pragma once
#include "tests/player/Player.hpp"

// The next stroke, or the needle in the sector.
void bakeIt(Player& player);
