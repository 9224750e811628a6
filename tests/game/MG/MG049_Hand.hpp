#pragma once
#include "tests/player/Player.hpp"

void shakeAndToss(Player& player);    // what the pan wants next: one shake, a pour or a toss
