// How a person grills skewers.
#pragma once
#include "tests/player/Player.hpp"

void grillSkewers(Player& player);    // one go: sweeps off a skewer that is done, or else fans the first coals that aren't hot
