/*
 * Takes hold of the leg's grip and lets its rotation choose between bending and pulling.
 */
#include "tests/game/MG/MG511_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"

void crackLeg(Player& player)
{
    constexpr float BEND = 90, PULL = 100;

    Ref<MG_Grip> grip;
    player.waitFor("the next leg", [&] { return bool(grip = findComponent<MG_Grip>()); });
    const bool bends = grip->rot() == 90;
    player.touch(grip);
    // The moves are relative: 90, -180, 180 and -180 swing between 90 on either side of the start
    // and end at -90.
    if (bends)
        for (const float way : {BEND, -2 * BEND, 2 * BEND, -2 * BEND}) player.moveBy({0, way});
    else player.moveBy({PULL, 0});
    player.lift();
    player.frames(2);
}
