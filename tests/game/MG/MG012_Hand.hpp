// How a person kneads.
#pragma once
#include "tests/player/Player.hpp"

class MG_Line;

Ref<MG_Line> arrowToKneadBy(Player& player);    // waits until it has come to rest, or until the game is over
void         kneadBowl(Player& player);         // one push or turn, as it shows them
