/*
 * Makes one move for each call: it presses the switch if the game waits for that, or else waits
 * for the gentle power and swipes.
 */
#include "tests/game/MG/MG024_Hand.hpp"
#include "game/MG/MG024/MG024_Hand.hpp"
#include "game/MG/MG024/MG024_Main.hpp"
#include "tests/player/Cook.hpp"

void pourAndBlend(Cook& cook)
{
    const auto game = cook.game<MG024_Main>();
    if (game->GetProc() == MG024_Main::c_iProc_WaitPushSwitch) {
        cook.tap("touch");
    } else {
        cook.waitFor("the green lamp", [&] { return game->GetProc() == MG024_Main::c_iProc_RandomRoll && game->isGentle(); });
        cook.swipe(game->m_cmpLinkedHand, MG024_Main::c_fRotInputLine);
    }
    // Lets the game react before the next call reads its state.
    cook.frames(5);
}
