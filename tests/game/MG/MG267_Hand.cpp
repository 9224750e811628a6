/*
 * Charges the press by rubbing there and back along its line, then lifts the finger.
 */
#include "tests/game/MG/MG267_Hand.hpp"
#include "game/MG/MG267/scr267_Cutter.hpp"
#include "game/tasks/task_ChargeCommand.hpp"

void rubPress(Player& player, int strokes)
{
    constexpr float LENGTH = 110, SPEED = 900;

    const auto press = findComponent<scr267_Cutter>();
    player.waitFor("the press", [&] { return !press->IsDirection(); });
    player.touch(press->LOCATER_LINE);
    for (int stroke = 0; stroke < strokes; ++stroke) {
        player.moveBy({0, -LENGTH}, SPEED);
        player.moveBy({0, LENGTH}, SPEED);
    }
    player.lift();
}

void pressPotato(Player& player)
{
    constexpr float ONE_STROKE = 0.25f;    // seconds
    // Whole strokes that fit into the hand's answer time are added: 0.6 s gives int(0.6 / 0.25) =
    // 2 strokes beyond CHARGE_MAX.
    const int       late       = int(player.hand.answerSeconds / ONE_STROKE);
    rubPress(player, findComponent<scr267_Cutter>()->CHARGE_MAX + late);
    player.wait(0.7f);
}
