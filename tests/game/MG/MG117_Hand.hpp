#pragma once
#include "tests/player/Player.hpp"

void cutPasta(Player& player);    // when it is long enough
void cutNow(Player& player);
