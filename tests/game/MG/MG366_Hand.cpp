/*
 * Chops several times in one touch, so the finger lifts only after the last upward move.
 */
#include "tests/game/MG/MG366_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"

// Down and up again, without letting go.
void chopNoodles(Player& player)
{
    constexpr float STROKE = 80;
    constexpr int   CHOPS  = 5;

    Ref<MG_Grip> grip;
    player.waitFor("the knife", [&] { return bool(grip = findComponent<MG_Grip>()); });
    player.touch(grip);
    for (int chop = 0; chop < CHOPS; ++chop) {
        player.moveBy({0, -STROKE});
        // The pause gives the game time to see the knife down before it goes up again.
        player.wait(0.1f);
        player.moveBy({0, STROKE});
        player.wait(0.1f);
    }
    player.lift();
}
