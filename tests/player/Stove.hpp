// The stove's switch, while a mini-game asks for a flame.
#pragma once
#include "tests/player/Player.hpp"

bool isFlameAskedFor();
void setFlame(Player& player);    // presses the button that pulses, until the flame is as the board shows it
