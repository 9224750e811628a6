/*
 * Shares with the tests the hand that adds the lacking sauces.
 */
#pragma once
#include "tests/player/Player.hpp"

void addSauces(Player& player);
