#pragma once
#include <string_view>

// Makes the play that a mini-game's scene expects, when no menu came before it: its game, and a recipe at a step with this variant.
// "MG016_EggCrack" is game 16. The name of any other scene changes nothing.
void setUpAlone(std::string_view scene, int variant);
