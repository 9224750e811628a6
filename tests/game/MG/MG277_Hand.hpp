/*
 * Shares with the tests the hand that adds one layer.
 */
#pragma once
#include "tests/player/Player.hpp"

void addLayer(Player& player);
