// How a person simmers.
#pragma once
#include "tests/player/Player.hpp"

void simmer(Player& player);    // what the time line wants, or else one more round with the spoon
