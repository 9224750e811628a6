#include "tests/game/MG/MG146_Hand.hpp"
#include "game/MG/MG146/MG146_Main.hpp"
#include "tests/player/Arrows.hpp"

void spinDough(Player& player)
{
    constexpr float       RADIUS = 130, EIGHTH = -0.125f;
    constexpr const char* GUIDE = "Yaji02_3D(Clone)";    // it circles until it is time to let go

    const auto game = findComponent<MG146_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    const Spot dough(game->m_cmpLinkedPizza);
    player.touch(game->IsFlickTime() ? dough : dough + vec2(RADIUS, 0));
    if (game->IsFlickTime()) player.moveBy({0, 130});
    else
        while (game->isWaitingForPlayer() && isArrowShown(GUIDE)) player.moveAround(dough, RADIUS, EIGHTH);
    player.lift();
}
