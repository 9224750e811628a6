#pragma once
#include "tests/player/Player.hpp"

// A flick from the bowl or the dish, or some circles on the lump.
void makeBall(Player& player);
