// How a person fills the bowl.
#pragma once
#include "tests/player/Player.hpp"

class scr006_Food;

Ref<scr006_Food> wishOfFlower();    // that container on the table

void fillBowl(Player& player);    // with one ingredient: to be repeated until the game is over
