// How a person fries.
#pragma once
#include "tests/player/Player.hpp"

void fryAndStir(Player& player);    // what is most urgent: the next food, the bell, or one round with the chopsticks
