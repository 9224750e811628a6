#include "tests/game/MG/MG020_Hand.hpp"
#include "game/MG/MG020/MG020_Main.hpp"
#include "tests/player/Arrows.hpp"

// Round and round, with a rest when it has become so cool that a larger flame can do no harm.
void stirPot(Player& player)
{
    constexpr float STROKE = 180, STIRRING_RADIUS = 110, QUARTER = -0.25f;
    constexpr float COOL = MG020_Main::c_fParameterKogeMoreSafeMin + 2;

    const auto game = _GameMainCommon::s_GameMainObj.as<MG020_Main>();
    if (isArrowShown("pour arrow")) return player.stroke(ringOf("pour arrow"), MG020_Main::c_fRot_InIngredput, STROKE);
    if (game->GetProc() != MG020_Main::c_iProc_WaitInput || game->GetKoge() <= COOL) return player.frames(6);

    const Spot pot = game->m_objLinkedTpCollider;
    player.touch(pot + vec2(0, STIRRING_RADIUS));
    while (game->GetProc() == MG020_Main::c_iProc_WaitInput && game->GetKoge() > COOL) player.moveAround(pot, STIRRING_RADIUS, QUARTER);
    player.lift();
}
