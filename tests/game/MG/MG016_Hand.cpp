#include "tests/game/MG/MG016_Hand.hpp"

#include "game/MG/MG016/MG016_EggCrack.hpp"

using enum MG016_MOVE_FLAG;

static Ref<MG016_EggCrack> eggGame() { return _GameMainCommon::s_GameMainObj.as<MG016_EggCrack>(); }

// Along the arrow, once the egg has come to rest.
void knockEgg(Player& player, float speed)
{
    constexpr float TO_THE_BOWL = 210;

    player.waitFor("an egg to knock", [] { return eggGame()->step() == HIT_COMMAND; });
    player.swipe(eggGame()->egg(), TO_THE_BOWL, speed);
    player.frames(2);
}

void openEgg(Player& player)
{
    player.waitFor("a cracked egg over the bowl", [] { return eggGame()->step() == BOWL_COMMAND; });
    player.tap(eggGame()->egg());
}

void crackEggs(Player& player)
{
    if (eggGame()->step() == HIT_COMMAND) knockEgg(player);
    else if (eggGame()->step() == BOWL_COMMAND) openEgg(player);
    else player.frames();
}
