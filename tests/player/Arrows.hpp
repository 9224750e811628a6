// A mini-game's arrows, by name, as a person reads them.
#pragma once
#include "game/Common/Yaji/MG_Line.hpp"
#include "tests/player/Player.hpp"

// An arrow's ring is where a finger begins.
inline Spot ringOf(std::string_view arrow) { return Spot::inWorld(findObject(arrow)->worldPosition()); }

inline bool isArrowShown(std::string_view arrow)
{
    const Ref<Object> found = findObject(arrow);
    return found && found->need<MG_Line>()->getLineStatus() != INST_OUT;
}

// One go: waits for the next arrow, and does what it shows.
void followArrow(Player& player);

// What flew off lies beside its place, and an arrow leads back.
void dragBack(Player& player);
