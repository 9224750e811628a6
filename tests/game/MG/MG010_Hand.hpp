// How a person tosses patties.
#pragma once
#include "tests/player/Player.hpp"

void tossPatty(Player& player);    // once, when a hand has the patty
