// How a person mashes what lies on the tray.
#pragma once
#include "tests/player/Player.hpp"

void mashSlices(Player& player);    // one blow on the first slice that isn't mash yet
