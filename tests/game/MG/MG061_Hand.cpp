#include "tests/game/MG/MG061_Hand.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/tool/tool_handmixer_00.hpp"
#include "game/MG/MG061/MG061_HandMixer.hpp"

void whipFast(Cook& cook)
{
    constexpr float RADIUS = 120, TURNS = 4;

    const auto game = cook.game<MG061_HandMixer>();
    if (game->p_MeterTask->GetTarget() == 0 && !game->p_WindData->active()) cook.tap(game->p_HandMixer->GetObj_SwitchR());
    cook.circle(game->p_RollCenter, RADIUS, -TURNS);
}
