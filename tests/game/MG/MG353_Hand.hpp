// How a person opens the milk.
#pragma once
#include "tests/player/Player.hpp"

void openMilkBottles(Player& player);    // one go: waits for the next sign, and does what it shows
