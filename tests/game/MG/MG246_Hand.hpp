/*
 * Shares with the tests the hand that pinches one bow.
 */
#pragma once
#include "tests/player/Player.hpp"

void pinchBow(Player& player);
