// How a person makes pancakes.
#pragma once
#include "tests/player/Player.hpp"

void flipPancakes(Player& player);    // one toss, as soon as the side in the pan is brown; and the plate, when all of it is
