#pragma once
#include "tests/player/Player.hpp"

// Whatever comes next: sawing, a stroke of the knife, turning the fish or taking off what is loose.
void filletCod(Player& player);
