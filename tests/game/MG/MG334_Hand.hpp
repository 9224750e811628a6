/*
 * Declares the gesture that lifts the skewers once they are coated.
 */
#pragma once
#include "tests/player/Player.hpp"

void dipSkewers(Player& player);
