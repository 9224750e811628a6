#include "tests/game/MG/MG121_Hand.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG121/MG121_Hikiniku.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/player/Arrows.hpp"

void turnCrank(Player& player)
{
    if (findComponent<task_ModelRecovery>()) return dragBack(player);

    const auto game = findComponent<MG121_Hikiniku>();
    if (MG_Meter::getNormaBar_Target() >= game->m_sNorma) return player.wait(0.2f);    // the bowl is full, and the crank no longer in view

    constexpr float PACE = 0.6f;    // seconds for a round: the mincer shakes when one is faster

    player.hand.circleSeconds = std::max(player.hand.circleSeconds, PACE);
    player.circle(Spot::inWorld(game->m_objHandle_Center->worldPosition()), 150, -3);    // there goes the knob
}
