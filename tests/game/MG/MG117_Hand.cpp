#include "tests/game/MG/MG117_Hand.hpp"
#include "game/MG/MG117/MG117_PastaMachine.hpp"

void cutPasta(Player& player)
{
    const auto game = findComponent<MG117_PastaMachine>();
    if (!game->isWaitingForPlayer() || (!game->CheckIngredPosOK() && !game->CheckIngredPosOver())) return player.frames(1);

    player.wait(0.3f * player.hand.answerSeconds);    // it was seen coming
    cutNow(player);
}

void cutNow(Player& player)
{
    constexpr float OUT = 130;

    player.stroke(Spot::inWorld(findComponent<MG117_PastaMachine>()->GetCommandPos()->worldPosition()) + vec2(0, OUT), 270, 2 * OUT);
}
