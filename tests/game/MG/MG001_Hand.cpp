#include "tests/game/MG/MG001_Hand.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Stove.hpp"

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

void fryInPan(Player& player)
{
    player.waitFor("an arrow or the stove's switch", [] {
        return isFlameAskedFor() || isArrowShown("slide arrow") || isArrowShown("press arrow") || isArrowShown("tip arrow") ||
               isArrowShown("pour arrow");
    });
    if (isArrowShown("slide arrow")) slidePan(player);
    else if (isArrowShown("press arrow")) pressFood(player);
    else if (isArrowShown("tip arrow")) tossFood(player);
    else if (isArrowShown("pour arrow")) player.stroke(ringOf("pour arrow"), 225, 180);
    else setFlame(player);
    player.frames(2);
}
