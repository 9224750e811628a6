// How a person weighs food.
#pragma once
#include "tests/player/Player.hpp"

void weighFood(Player& player);    // one tap, or the swipe when the arrow asks for it
