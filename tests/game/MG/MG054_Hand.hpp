#pragma once
#include "tests/player/Player.hpp"

// Cuts where there is still room, and waggles the cutter.
void cutShapes(Player& player);
