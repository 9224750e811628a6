#include "tests/game/MG/MG121_Hand.hpp"
#include "game/MG/MG121/MG121_Hikiniku.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/player/Arrows.hpp"

void turnCrank(Player& player)
{
    if (findComponent<task_ModelRecovery>()) return dragBack(player);

    constexpr float PACE = 0.6f;    // seconds for a round: the mincer shakes when one is faster

    player.hand.circleSeconds = std::max(player.hand.circleSeconds, PACE);
    player.circle(Spot::inWorld(findComponent<MG121_Hikiniku>()->m_objHandle_Center->worldPosition()), 90, -3);
}
