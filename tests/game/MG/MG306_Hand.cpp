#include "tests/game/MG/MG306_Hand.hpp"
#include "game/MG/MG306/MG306_Ingred.hpp"
#include "game/MG/MG306/MG306_Main.hpp"

// One swipe to the right, across the twist.
void snipSausage(Player& player)
{
    const Ref<Object> twist = findComponent<MG306_Ingred>()->m_objCutPoint;
    if (!findComponent<MG306_Main>()->isWaitingForPlayer() || Spot(twist).pixel().y > screenSize.y) return player.frames(1);    // the string springs up now and then

    player.stroke(Spot(twist) + vec2(-80, 0), 0, 160);
}
