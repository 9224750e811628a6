/*
 * Declares the gesture that chops noodles several times in one touch.
 */
#pragma once
#include "tests/player/Player.hpp"

void chopNoodles(Player& player);
