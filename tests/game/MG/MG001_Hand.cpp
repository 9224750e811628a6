#include "tests/game/MG/MG001_Hand.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"
#include "tests/player/Arrows.hpp"

static Ref<task_KitchenSwitch> askingSwitch()
{
    const auto knob = MG_Main::stove();
    return knob && knob->IsPlay() && !knob->GetPowerEqual() ? knob : Ref<task_KitchenSwitch>();
}

static void slidePan(Player& player)
{
    player.touch(ringOf("slide arrow"));
    for (int strokes = 0; strokes < 4; ++strokes) {
        player.moveBy({0, 90});
        player.moveBy({0, -90});
    }
    player.lift();
}

// Until the gauge lights up.
static void pressFood(Player& player)
{
    const auto game = findComponent<MG001_Main>();
    player.touch(game->m_cmpHumburg);
    player.waitUpTo(5, [&] { return game->m_objLinkedMeter_Press->GetTarget() >= 50; });
    player.lift();
}

static void tossFood(Player& player)
{
    player.touch(ringOf("tip arrow"));
    player.moveBy({0, 200});
    player.waitUpTo(2, [] { return isArrowShown("flick arrow"); });
    player.moveBy({0, -200});
    player.lift();
}

static void setFlame(Player& player)
{
    const int goal = int(findComponent<MG001_Main>()->kindOfStep()) - int(_eMG_PROGRESS_ICON_ORDER_DEF::_HEAT_CONTROL_MIN) + 1;
    while (const auto knob = askingSwitch()) player.tap(int(knob->GetNowPower()) < goal ? knob->m_objUpSwitch : knob->m_objDwSwitch);
}

void fryInPan(Player& player)
{
    player.waitFor("an arrow or the stove's switch", [] {
        return askingSwitch() || isArrowShown("slide arrow") || isArrowShown("press arrow") || isArrowShown("tip arrow") ||
               isArrowShown("pour arrow");
    });
    if (isArrowShown("slide arrow")) slidePan(player);
    else if (isArrowShown("press arrow")) pressFood(player);
    else if (isArrowShown("tip arrow")) tossFood(player);
    else if (isArrowShown("pour arrow")) player.stroke(ringOf("pour arrow"), 225, 180);
    else setFlame(player);
    player.frames(2);
}
