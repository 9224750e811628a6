#pragma once
#include "tests/player/Player.hpp"

void ringSprout(Player& player);
