#pragma once
#include "tests/player/Player.hpp"

// One stroke of the opener, or the lid.
void workOpener(Player& player);
