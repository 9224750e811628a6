#pragma once
#include "tests/player/Player.hpp"

// Cuts or brushes the next food, and lets the animals go.
void cookInTime(Player& player);

void useTool(Player& player);    // whatever lies there
