/*
 * Declares the press that cuts a crab leg when its turn comes.
 */
#pragma once
#include "tests/player/Player.hpp"

void pressOnLeg(Player& player);
