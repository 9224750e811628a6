#include "tests/game/MG/MG059_Hand.hpp"
#include "tests/player/Arrows.hpp"

void weighFood(Player& player)
{
    if (isArrowShown("swipe arrow")) player.swipe(ringOf("swipe arrow"), 180);
    else if (findObject("MG_Icon_01(Clone)")) player.tap("MG_Icon_01(Clone)");
    player.frames();
}
