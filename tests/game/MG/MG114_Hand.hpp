#pragma once
#include "tests/player/Player.hpp"

void topCakes(Player& player);
