// How a person opens the milk and makes the omelette. Each call waits for the next arrow or marker, and does what it shows.
#pragma once
#include "tests/player/Player.hpp"

void openMilkBottles(Player& player);
void makeOmelette(Player& player);
