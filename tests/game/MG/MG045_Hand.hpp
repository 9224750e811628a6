#pragma once
#include "tests/player/Player.hpp"

void flickBowl(Player& player);
