#include "tests/game/MG/MG037_Hand.hpp"
#include "game/MG/MG037/MG037_DivideKimi.hpp"

static Ref<MG037_DivideKimi> yolkGame() { return _GameMainCommon::s_GameMainObj.as<MG037_DivideKimi>(); }

// The swing is foreseen, for as long as the hand takes. A child misses the moment by up to a seventh of a second.
void passYolkAt(Player& player, float least, float most)
{
    const float ahead = player.hand.answerSeconds * 60 + 1 + player.hand.beside / Hand::child().beside * randomFloat(-9, 9);
    player.waitFor("the halves to be so far apart", [=] {
        return yolkGame()->isWaitingForPlayer() && yolkGame()->gapIn(ahead) >= least && yolkGame()->gapIn(ahead) <= most;
    });
    player.tap(yolkGame()->swingingShell());
}

void passYolk(Player& player)
{
    if (yolkGame()->isWaitingForPlayer()) passYolkAt(player, 6.5f, 9);
    else player.frames();
}
