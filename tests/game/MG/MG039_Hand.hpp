// How a person throws cheese.
#pragma once
#include "tests/player/Player.hpp"

void throwCheese(Player& player, float beside = 0);    // one piece; beside: degrees past the pizza
