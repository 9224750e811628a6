// How a person minds the heat.
#pragma once
#include "tests/player/Player.hpp"

void mindHeat(Player& player);    // one look at the thermometer, and a tap if one is needed
