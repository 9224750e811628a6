/*
 * Takes the step that is due, if there is one, and then gives the game five frames.
 */
#include "tests/game/MG/MG027_Hand.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/MG/MG027/MG027_Steam.hpp"
#include "tests/player/Cook.hpp"

void steamFood(Cook& cook)
{
    const auto game = cook.game<MG027_Steam>();
    // The lid goes first. The switch is due when done and steaming agree: both false means light
    // the stove, both true means put it out.
    if (game->IsLidToTakeOff()) cook.swipe(game->GetFuta(), game->FUTA_COMMAND_ANGLE);
    else if (game->GetSwitch() && game->IsDone() == game->IsSteaming()) cook.tap(game->GetSwitch());
    cook.frames(5);
}
