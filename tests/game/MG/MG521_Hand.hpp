#pragma once
#include "tests/player/Player.hpp"

// Whatever comes next: sawing, leading the knife along, turning the fish or taking off what is loose.
void filletCod(Player& player);
