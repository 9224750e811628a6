#pragma once
#include "tests/player/Player.hpp"

// Sets the pizza down near the mark, and fetches it when it is done.
void bakePizza(Player& player);
