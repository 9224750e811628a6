#pragma once
#include "tests/player/Player.hpp"

// Waits for the next piece and lays it where it belongs.
void layPiece(Player& player);
