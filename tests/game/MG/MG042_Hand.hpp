// How a person finds the sinews again.
#pragma once
#include "tests/player/Player.hpp"

void cutSinew(Player& player);    // the next one: to be repeated until the game is over
