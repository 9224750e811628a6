#pragma once
#include "tests/player/Player.hpp"

void mixCarefully(Player& player);
