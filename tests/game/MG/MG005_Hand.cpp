#include "tests/game/MG/MG005_Hand.hpp"

#include "game/MG/MG005/MG005_Roll.hpp"

// Clockwise like the arrow, with a rest now and then.
void stirBowl(Player& player)
{
    constexpr float RADIUS = 140, TURNS = 8;

    player.circle(_GameMainCommon::s_GameMainObj.as<MG005_Roll>()->p_Bowl, RADIUS, -TURNS);
}
