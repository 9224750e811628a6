/*
 * Turns the first ready ball with one circle, or waits a frame when none is ready.
 */
#include "tests/game/MG/MG207_Hand.hpp"
#include "game/MG/MG207/MG207_MakeTakoyaki.hpp"
#include "game/MG/MG207/MG207_MakeTakoyaki_Ingred.hpp"

void turnBalls(Player& player)
{
    for (const auto& ball : findComponent<MG207_MakeTakoyaki>()->balls())
        if (ball->isReady()) return turnBall(player, ball);
    player.frames(1);
}

void turnBall(Player& player, Ref<MG207_MakeTakoyaki_Ingred> ball)
{
    constexpr float RADIUS = 45;

    // Touches down on the circle itself, 45 above the middle.
    player.touch(Spot(ball->p_BodyObj) + vec2(0, RADIUS));
    player.moveAround(ball->p_BodyObj, RADIUS, 1);
    player.lift();
}
