/*
 * Shares with the tests the hand that lays one coat.
 */
#pragma once
#include "tests/player/Player.hpp"

void coatCake(Player& player);
