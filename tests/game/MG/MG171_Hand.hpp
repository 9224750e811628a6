/*
 * Offers one go at shaking the noodles to the tests.
 */
#pragma once
#include "tests/player/Player.hpp"

void shakeNoodles(Player& player);
