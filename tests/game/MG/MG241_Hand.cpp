/*
 * Makes one stroke from where the knife is now, or passes a frame while the game isn't waiting.
 */
#include "tests/game/MG/MG241_Hand.hpp"
#include "game/MG/MG241/MG241_NamaHam.hpp"

void sliceHam(Player& player)
{
    const auto game = findComponent<MG241_NamaHam>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.stroke(Spot::inWorld(game->GetKnife()->worldPosition()), 180, 340, 600);
    player.frames(2);
}
