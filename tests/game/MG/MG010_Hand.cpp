#include "tests/game/MG/MG010_Hand.hpp"
#include "game/MG/MG010/MG010_MakeShape.hpp"

void tossPatty(Player& player)
{
    constexpr float LONGEST_WAIT = 5;

    const auto game = _GameMainCommon::s_GameMainObj.as<MG010_MakeShape>();
    if (player.waitUpTo(LONGEST_WAIT, [&] { return game->isHeld(); })) player.tap(game->holder()->p_HandPosData);
}
