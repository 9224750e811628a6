#pragma once
#include "tests/player/Player.hpp"

class MG302_Ingred;

Ref<MG302_Ingred> waitForClam(Player& player);    // one that can be flicked

void flickClam(Player& player);    // at a good speed
