#pragma once
#include "tests/player/Player.hpp"

// Rubs to and fro, where paste is still missing.
void spreadPaste(Player& player);
