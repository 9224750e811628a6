/*
 * Looks over the slots and makes one move: it sweeps off a skewer that is done, or fans. If the
 * game isn't in its waiting state, half a second passes instead.
 */
#include "tests/game/MG/MG030_Hand.hpp"
#include "game/Common/tool/tool_uchiwa_00.hpp"
#include "game/MG/MG030/MG030_Grill.hpp"
#include "game/MG/MG030/MG030_IngredBase.hpp"
#include "game/MG/MG030/MG030_Main.hpp"

void grillSkewers(Player& player)
{
    const auto game = findComponent<MG030_Main>();
    if (game->GetProc() != MG030_Main::c_iProc_Wait) return player.wait(0.5f);

    const auto grill = game->GetGrill();
    int        cold  = 0;
    // Goes from the last slot to the first, so the lowest slot with coals below level 3 is the one
    // left in the variable. If all are hot, slot 0 is fanned.
    for (int slot = MG030_Tbl::PLACES - 1; slot >= 0; --slot) {
        const auto skewer = game->GetIngred(slot);
        if (skewer && skewer->IsWait() && skewer->GetHeatLevel() == MG030_IngredBase::c_iNum_LevelDone)
            return player.swipe(skewer, MG030_IngredBase::c_fRot_Input);
        if (grill->GetHeatLevel(slot) < 3) cold = slot;
    }
    player.hold(game->GetUchiwa(cold), 0.8f);
}
