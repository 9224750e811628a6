#pragma once
#include "tests/player/Player.hpp"

void tapMatchingJam(Player& player);
