// How a person boils to the second.
#pragma once
#include "tests/player/Player.hpp"

void liftAtZero(Player& player);    // one food, or one more try
