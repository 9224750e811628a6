#pragma once
#include "tests/player/Player.hpp"

// What the present station asks for: circles, rubbing, a roll or a pat.
void coatPiece(Player& player);
