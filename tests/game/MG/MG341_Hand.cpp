/*
 * Flicks the front ball of the column to the left, at once if one is ready or after waiting for
 * it.
 */
#include "tests/game/MG/MG341_Hand.hpp"
#include "game/MG/MG341/MG341_TakoyakiIn.hpp"
#include "game/MG/MG341/MG341_TakoyakiIn_Ingred.hpp"

static Ref<MG341_TakoyakiIn> boatGame() { return findComponent<MG341_TakoyakiIn>(); }

// A boat that holds its full number blocks further flicks, even while balls lie in the column.
static bool canFlick() { return !boatGame()->column().empty() && boatGame()->ballsInBoat() < boatGame()->TAKOYAKI_IN_ONE_IN_NUM; }

void flickBalls(Player& player)
{
    if (canFlick()) flickBall(player);
    else player.frames(1);
}

void flickBall(Player& player, float speed)
{
    constexpr float LEFT = 180;

    player.waitFor("a ball to flick", canFlick);
    player.swipe(boatGame()->column().front(), LEFT, speed);
}
