#pragma once
#include "tests/player/Player.hpp"

void fryDumplings(Player& player);    // the next gesture; the lid stays on until they are done
