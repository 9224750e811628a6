#include "tests/game/MG/MG071_Hand.hpp"
#include "game/MG/MG071/MG071_Main.hpp"
#include "game/tasks/task_TimeWatch.hpp"

void liftAtZero(Player& player)
{
    constexpr float STROKE = 200, READY = 12;

    const auto game = _GameMainCommon::s_GameMainObj.as<MG071_Main>();
    if (!game->IsWaiting() || game->GetTimeWatch()->GetCount() > READY) return player.frames(2);
    player.stroke(game->m_objToolReserver, 180, STROKE);
}
