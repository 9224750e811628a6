#pragma once
#include "tests/player/Player.hpp"

class MG207_MakeTakoyaki_Ingred;

void turnBalls(Player& player);                                        // the first that is ready
void turnBall(Player& player, Ref<MG207_MakeTakoyaki_Ingred> ball);    // a small circle on it
