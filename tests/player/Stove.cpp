/*
 * Taps the stove's up or down switch, comparing power with target anew before each tap, until no
 * other flame is asked for.
 */
#include "tests/player/Stove.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

bool isFlameAskedFor()
{
    const auto knob = MG_Main::stove();
    return knob && knob->IsPlay() && !knob->GetPowerEqual();
}

void setFlame(Player& player)
{
    const auto knob = MG_Main::stove();
    while (isFlameAskedFor()) player.tap(knob->GetNowPower() < knob->GetTargetPower() ? knob->m_objUpSwitch : knob->m_objDwSwitch);
}
