// How a person sifts.
#pragma once
#include "tests/player/Cook.hpp"

void tapSieve(Cook& cook, bool onTheRight);
void siftInTurn(Cook& cook);    // once on the left and once on the right
