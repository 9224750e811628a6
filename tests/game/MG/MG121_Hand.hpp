#pragma once
#include "tests/player/Player.hpp"

void turnCrank(Player& player);    // three rounds
