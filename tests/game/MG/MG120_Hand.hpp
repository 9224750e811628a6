#pragma once
#include "tests/player/Player.hpp"

void kneadDough(Player& player);
