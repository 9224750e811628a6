// How a person pounds the meat.
#pragma once
#include "tests/player/Player.hpp"

Spot spotOnMeat(float x, float z);    // from its middle; 1 is the edge

void poundMeat(Player& player);    // one go, all over it: to be repeated until the game is over
