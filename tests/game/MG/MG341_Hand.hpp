#pragma once
#include "tests/player/Player.hpp"

void flickBalls(Player& player);                    // one after the other
void flickBall(Player& player, float speed = 0);    // 0: the hand's own
