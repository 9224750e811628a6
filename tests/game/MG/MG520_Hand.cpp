/*
 * Waits for a grip and goes by its rotation: 90 is waggled, 0 is pulled to the right, and others
 * get a short stroke to the left.
 */
#include "tests/game/MG/MG520_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"

void peelShrimp(Player& player)
{
    constexpr float WAGGLE = 90, PULL = 330, STROKE = 100;

    Ref<MG_Grip> grip;
    player.waitFor("a part to take hold of", [&] { return bool(grip = findComponent<MG_Grip>()); });
    player.touch(grip);
    if (grip->rot() == 90) {
        // The doubled moves cross the start, from 90 on one side to 90 on the other.
        for (const float way : {WAGGLE, -2 * WAGGLE, 2 * WAGGLE, -2 * WAGGLE, 2 * WAGGLE, -2 * WAGGLE}) player.moveBy({0, way});
    } else {
        player.moveBy({grip->rot() == 0 ? PULL : -STROKE, 0});
    }
    player.lift();
    player.frames(2);
}
