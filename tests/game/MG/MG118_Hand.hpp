#pragma once
#include "tests/player/Player.hpp"

// Moves the thing that makes room, or puts the dish in.
void makeItFit(Player& player);
