/*
 * Makes the next gesture in filleting: circling when a roll check exists, otherwise sawing or a
 * stroke at the grip, as its rotation tells.
 */
#include "tests/game/MG/MG521_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG521/MG521_00.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"

void filletCod(Player& player)
{
    constexpr float SAW = 90, STROKE = 100;

    Ref<MG_Grip>           grip;
    Ref<ktTouchCheck_Roll> roll;
    // Both are looked up on every try, so neither keeps a find from an earlier frame.
    player.waitFor("the next stage", [&] {
        grip = findComponent<MG_Grip>();
        roll = findComponent<ktTouchCheck_Roll>();
        return grip || roll;
    });

    // The roll check goes first, even when a grip was found as well.
    if (roll) {
        player.circle(findComponent<MG521_00>(), 150, -0.85f);
    } else {
        const bool saws = grip->rot() == 90;
        player.touch(grip);
        if (saws)
            for (const float way : {SAW, -2 * SAW, 2 * SAW, -2 * SAW, 2 * SAW, -2 * SAW, 2 * SAW}) player.moveBy({0, way});
        else player.moveBy({-STROKE, 0});
        player.lift();
    }
    player.frames(2);
}
