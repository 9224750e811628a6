#include "tests/game/MG/MG048_Hand.hpp"
#include "game/MG/MG048/MG048_MakeBall.hpp"

void makeBall(Player& player)
{
    constexpr float RADIUS = 110, TURNS = 2, LONGEST_WAIT = 5;

    const auto game = _GameMainCommon::s_GameMainObj.as<MG048_MakeBall>();
    if (!player.waitUpTo(LONGEST_WAIT, [&] { return game->GetCommand() != MG048_COMMAND::NONE; })) return;

    switch (game->GetCommand()) {
    case MG048_COMMAND::BOWL: player.drag(game->p_BowlObj, game->p_PalmPos); break;
    case MG048_COMMAND::DISH: player.drag(game->p_DishObj, game->p_PalmPos); break;
    case MG048_COMMAND::ROLL: player.circle(game->p_PalmPos, RADIUS, -TURNS); break;
    case MG048_COMMAND::NONE: break;
    }
}
