#include "tests/game/MG/MG046_Hand.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_Command.hpp"
#include "game/MG/MG046/MG046_IroiroMabusu_IngredData.hpp"

void coatPiece(Player& player)
{
    constexpr float RADIUS = 120, TURNS = 1.6f, WIDE = 130, DOWN = 20, LONGEST_WAIT = 5;

    const auto game = _GameMainCommon::s_GameMainObj.as<MG046_IroiroMabusu>();
    if (!player.waitUpTo(LONGEST_WAIT, [&] { return bool(game->GetCommand()); })) return;

    const auto station = game->GetCommand();
    const auto piece   = game->GetIngred();
    switch (station->p_CommandType) {
    case MG046_COMMAND_TYPE::ROLL: player.circle(station->p_RollSuimenObj, RADIUS, -TURNS); break;
    case MG046_COMMAND_TYPE::MABUSU:
        player.touch(piece);
        for (const float way : {1, -1, 1, -1}) player.moveBy({way * WIDE, DOWN * way});
        player.lift();
        break;
    case MG046_COMMAND_TYPE::KOROGASU: player.swipe(piece, piece->object->position.x > 0 ? 0 : 180); break;
    case MG046_COMMAND_TYPE::BEAT: player.tap(piece->GetPart(station->GetNextPart())); break;
    }
}
