// How a person shells eggs.
#pragma once
#include "tests/player/Player.hpp"

Spot spotOnShell(int piece);
void tapShell(Player& player);    // once, where the shell is loosest
