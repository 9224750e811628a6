#include "tests/game/MG/MG113_Hand.hpp"
#include "game/MG/MG113/MG113_Main.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

// The further the heat lags behind, the bolder the flame.
void mindHeat(Player& player)
{
    constexpr float NOTICED = 40, BOLDNESS = 3;

    const auto  game   = _GameMainCommon::s_GameMainObj.as<MG113_Main>();
    const auto  knob   = game->GetSwitch();
    const float lag    = game->GetTarget() - game->GetHeat();
    const int   wanted = std::clamp(int(std::round((game->GetTarget() + BOLDNESS * lag) / MG113_Main::c_fHeatStep)), 0, 4);
    const int   power  = int(knob->GetNowPower()) - 1;
    if (std::abs(lag) < NOTICED || wanted == power) return player.frames(6);

    player.tap(wanted > power ? knob->m_objUpSwitch : knob->m_objDwSwitch);
}
