#pragma once
#include "tests/player/Player.hpp"

void scrapeScales(Player& player);
