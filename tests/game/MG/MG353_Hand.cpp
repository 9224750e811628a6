/*
 * Swipes from the arrow's ring down to the right once the arrow shows.
 */
#include "tests/game/MG/MG353_Hand.hpp"
#include "tests/player/Arrows.hpp"

void openMilkBottles(Player& player)
{
    player.waitFor("the arrow on the toothpick", [] { return isArrowShown("flick arrow"); });
    player.swipe(ringOf("flick arrow"), -45);
    player.frames(5);
}
