#include "tests/game/MG/MG139_Hand.hpp"
#include "game/MG/MG139/MG139_Main.hpp"

void bakeCrepe(Player& player)
{
    constexpr float RADIUS = 100, STROKE = 150;

    const auto game = findComponent<MG139_Main>();
    switch (game->wish()) {
    case MG139_Main::NOTHING: return player.frames(1);
    case MG139_Main::ROLL:
        player.touch(Spot::inWorld(game->m_objSpreader->worldPosition()) + vec2(RADIUS, 0));
        while (game->wish() == MG139_Main::ROLL) player.moveAround(Spot::inWorld(game->m_objTpCollider->worldPosition()), RADIUS, -0.25f);
        player.lift();
        break;
    case MG139_Main::FILL: player.tap(game->m_objTpCollider); break;
    default: player.stroke(Spot::inWorld(game->m_objTpSpot->worldPosition()), game->strokeRot(), STROKE); break;
    }
    player.frames(2);
}
