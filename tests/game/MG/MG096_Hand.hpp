// How a person seasons: with the shaker that the board shows.
#pragma once
#include "tests/player/Player.hpp"

void tapWantedShaker(Player& player);
