// How a person stirs the bowl.
#pragma once
#include "tests/player/Player.hpp"

void stirBowl(Player& player);    // one go: to be repeated until the game is over
