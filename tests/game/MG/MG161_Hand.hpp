/*
 * Offers one move of the shaker game to its tests.
 */
#pragma once
#include "tests/player/Player.hpp"

void tapShakers(Player& player);
