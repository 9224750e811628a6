// How a person takes out what is done.
#pragma once
#include "tests/player/Player.hpp"

void tapWhatLooksOut(Player& player);    // one tap, as soon as there is reason
