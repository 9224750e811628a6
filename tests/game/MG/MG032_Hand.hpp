// How a person skims the foam.
#pragma once
#include "tests/player/Player.hpp"

void skimFoam(Player& player);    // one go: to be repeated until the game is over
