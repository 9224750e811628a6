/*
 * Declares the gesture that draws one long stroke along the log.
 */
#pragma once
#include "tests/player/Player.hpp"

void strokeLog(Player& player);
