/*
 * Shares with the tests the hand that winds one stroke.
 */
#pragma once
#include "tests/player/Player.hpp"

void windDough(Player& player);
