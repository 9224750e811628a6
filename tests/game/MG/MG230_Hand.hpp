// How a person makes the omelette.
#pragma once
#include "tests/player/Player.hpp"

void makeOmelette(Player& player);    // one go: waits for the next sign, and does what it shows
