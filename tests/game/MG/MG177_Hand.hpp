/*
 * Offers one go at rolling the dough to the tests.
 */
#pragma once
#include "tests/player/Player.hpp"

void pullDough(Player& player);
