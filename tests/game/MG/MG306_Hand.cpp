#include "tests/game/MG/MG306_Hand.hpp"
#include "game/MG/MG306/MG306_Ingred.hpp"
#include "game/MG/MG306/MG306_Main.hpp"

// One swipe to the right, across the twist.
void snipSausage(Player& player)
{
    if (!findComponent<MG306_Main>()->isWaitingForPlayer()) return player.frames(1);

    player.stroke(Spot(findComponent<MG306_Ingred>()->m_objCutPoint) + vec2(-80, 0), 0, 160);
}
