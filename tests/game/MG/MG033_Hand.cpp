/*
 * Turns a piece of the current egg into a spot on the screen and taps the piece that the egg names
 * as next. While the game isn't waiting for the player, it lets time pass instead.
 */
#include "tests/game/MG/MG033_Hand.hpp"
#include "game/MG/MG033/MG033_00.hpp"
#include "game/MG/MG033/MG033_Egg.hpp"

Spot spotOnShell(int piece) { return Spot::inWorld(_GameMainCommon::s_GameMainObj.as<MG033_Egg>()->egg()->piece(piece)->worldPosition()); }

void tapShell(Player& player)
{
    const auto game = _GameMainCommon::s_GameMainObj.as<MG033_Egg>();
    if (game->isWaitingForPlayer()) player.tap(spotOnShell(game->egg()->nextToTap()));
    else player.frames();
}
