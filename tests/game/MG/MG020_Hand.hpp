// How a person stirs the pot.
#pragma once
#include "tests/player/Player.hpp"

void stirPot(Player& player);    // one go: to be repeated until the game is over
