#include "tests/game/MG/MG078_Hand.hpp"
#include "game/MG/MG078/MG078_Oven.hpp"
#include "game/kitchen/zefaOvenMeter.hpp"
#include "tests/player/Arrows.hpp"

void bakeIt(Player& player)
{
    const auto game = findComponent<MG078_Oven>();
    const auto dial = game->GetMeter();
    if (!dial) {
        if (game->IsWaiting()) followArrow(player);
        else player.frames(1);
        return;
    }
    const float early = player.hand.answerSeconds * 360 / dial->m_Frm;    // one sees it coming
    player.tap(dial->m_StartButton);
    player.waitUpTo(20, [&] { return std::abs(std::remainder(dial->getMeterPos() + early, 360.f)) < 10; });
    player.tap(dial->m_StopButton);
    player.frames(5);
}
