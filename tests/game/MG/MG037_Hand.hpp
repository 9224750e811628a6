// How a person parts eggs.
#pragma once
#include "tests/player/Player.hpp"

void passYolk(Player& player);                               // once, when the halves are near enough
void passYolkAt(Player& player, float least, float most);    // when the gap between them is so wide
