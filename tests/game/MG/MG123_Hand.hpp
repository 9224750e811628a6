#pragma once
#include "tests/player/Player.hpp"

void catchSausage(Player& player);
