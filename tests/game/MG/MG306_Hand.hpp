/*
 * Shares with the tests the hand that snips one twist.
 */
#pragma once
#include "tests/player/Player.hpp"

void snipSausage(Player& player);
