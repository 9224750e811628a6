/*
 * Takes the next step of frying: down if the food isn't in the oil, else up from GOOD on.
 */
#include "tests/game/MG/MG311_Hand.hpp"
#include "game/MG/MG311/MG311_CornDog.hpp"

void fryGolden(Player& player)
{
    constexpr float UP = 90, DOWN = 270;

    const auto game = findComponent<MG311_CornDog>();
    if (!game->isWaitingForPlayer()) return player.frames(1);
    if (!game->isFrying()) return player.swipe(game->p_FryerKagoObj, DOWN);

    player.waitUpTo(20, [&] { return game->state() >= MG311_CornDog::GOOD; });
    // The game may have stopped waiting during the long wait, so it is asked again.
    if (game->isWaitingForPlayer()) player.swipe(game->p_FryerKagoObj, UP);
}
