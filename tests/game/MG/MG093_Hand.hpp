#pragma once
#include "tests/player/Player.hpp"

void skewerFood(Player& player);
