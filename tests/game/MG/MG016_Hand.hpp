// How a person cracks eggs.
#pragma once
#include "tests/player/Player.hpp"

void crackEggs(Player& player);    // one go: to be repeated until the game is over

void knockEgg(Player& player, float speed = 0);    // 0: the hand's own
void openEgg(Player& player);
