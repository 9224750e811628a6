#pragma once
#include "tests/player/Player.hpp"

void bakeCrepe(Player& player);    // the next stroke, circle or tap that is asked for
