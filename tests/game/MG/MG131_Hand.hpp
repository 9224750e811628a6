#pragma once
#include "tests/player/Player.hpp"

void shakeBag(Player& player);
