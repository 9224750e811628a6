// How a person fries.
#pragma once
#include "tests/player/Player.hpp"

void fryInOil(Player& player);    // what is golden goes onto the rack, then the next food into the oil while that stays hot
