#pragma once
#include "tests/player/Player.hpp"

void fillCup(Player& player);
