#pragma once
#include "tests/player/Player.hpp"

void flickMould(Player& player, float speed = 3500);
