// The tools whose colour the player chooses: frying pan, pot, knife, cutting board, bowl and cloth.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eTOOL_CHG_COLOR_DEF, _FRYPAN, _NABE, _HOUCHOU, _MANAITA, _BOWL, _MAT, MAX)
