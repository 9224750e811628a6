// A hand that takes its time: two seconds or three for what a quick one does in half a second.
#pragma once
#include "tests/player/Cook.hpp"

inline constexpr Hand GENTLE_HAND{200, 400, 2, 20, 0.7f, 0.5f};

inline void expectGentleHandDoesWell(std::string_view scene, int variant, const Cook::Moves& moves)
{
    Cook cook(scene, variant, MG_RANK_DEF::EASY, {.hand = GENTLE_HAND});
    cook.strip("gentle");
    EXPECT_LE(cook.play(moves), MINIGAMESCORE::NORMAL);
}
