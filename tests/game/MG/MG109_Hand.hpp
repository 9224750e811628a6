#pragma once
#include "tests/player/Player.hpp"

void makeDumplings(Player& player);    // the next gesture that the piece wants
