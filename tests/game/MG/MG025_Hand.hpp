/*
 * Declares one go at chopping.
 */
#pragma once
#include "tests/player/Player.hpp"

// Taps at the blade, or passes one frame while the line's status is INST_OUT.
void tapKnife(Player& player);
