#pragma once
#include "tests/player/Player.hpp"

void rubPress(Player& player, int strokes);

// Rubs until the gauge is full, and notices that as late as the hand is slow. Presses one potato.
void pressPotato(Player& player);
