#pragma once
#include "tests/player/Player.hpp"

void sliceHam(Player& player);    // one stroke along the ham
