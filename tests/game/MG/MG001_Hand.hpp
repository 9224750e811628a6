// How a person fries in the pan.
#pragma once
#include "tests/player/Player.hpp"

void fryInPan(Player& player);    // one go: waits for the next sign, and does what it shows
