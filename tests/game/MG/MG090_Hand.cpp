#include "tests/game/MG/MG090_Hand.hpp"
#include "game/MG/MG090/MG090_Ingred.hpp"
#include "game/MG/MG090/MG090_Main.hpp"
#include "tests/player/Arrows.hpp"

void flipPancakes(Player& player)
{
    const auto game = _GameMainCommon::s_GameMainObj.as<MG090_Main>();
    player.waitFor("a brown side", [&] { return game->GetProc() == MG090_Main::c_iProc_WaitInput && game->IsSideBurnOk(); });
    player.swipe(ringOf("toss arrow"), 90);
    player.frames(2);
    if (!game->IsBurnOk() || game->GetProc() == MG090_Main::c_iProc_WaitInput) return;

    player.waitFor("the pancake above the plate's way", [] {
        const auto pancake = findComponent<MG090_Ingred>();
        return pancake->IsJump() && pancake->object->position.y > 14;
    });
    player.tap("catch icon(Clone)");
}
