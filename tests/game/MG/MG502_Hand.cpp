/*
 * Picks the gesture by what the game offers: a speed line is swiped to the right at the hand's own
 * speed, and a grip is moved the way its rotation tells.
 */
#include "tests/game/MG/MG502_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"

void cleanSquid(Player& player)
{
    constexpr float PULL = 320, CUT = 100;

    Ref<MG_Grip>              grip;
    Ref<ktTouchCheck_SpdLine> line;
    // The search stops at a grip, so line stays empty then and the branch below can go by line
    // alone.
    player.waitFor("the next gesture", [&] { return (grip = findComponent<MG_Grip>()) || (line = findComponent<ktTouchCheck_SpdLine>()); });
    if (line) {
        player.swipe(line, 0);
    } else {
        player.touch(grip);
        player.moveBy(grip->rot() == 270 ? vec2(0, -CUT) : grip->rot() == 180 ? vec2(-CUT, 0) : vec2(PULL, 0));
        player.lift();
    }
    player.frames(2);
}
