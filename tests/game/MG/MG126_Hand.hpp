#pragma once
#include "tests/player/Player.hpp"

void rollSponge(Player& player);
