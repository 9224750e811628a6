#pragma once
#include "tests/player/Player.hpp"

void ladle(Player& player);
