#include "game/MG/Common/setUpAlone.hpp"
#include "game/gameflow/Table/zefaGameFunc.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"
#include "game/gameflow/zefaGameInfo.hpp"

#include <algorithm>

static GAME_NO_DEF gameOf(std::string_view scene)
{
    if (scene.size() < 5 || !scene.starts_with("MG")) return GAME_NO_DEF::NONE;

    const std::string digits(scene.substr(2, 3));
    if (!std::ranges::all_of(digits, [](char letter) { return letter >= '0' && letter <= '9'; })) return GAME_NO_DEF::NONE;

    const GAME_FUNC_TBL* const row = zefaGameFunc::GetGameFuncTbl(std::stoi(digits));
    return row ? row->m_eGameNo : GAME_NO_DEF::NONE;
}

void setUpAlone(std::string_view scene, int variant)
{
    const GAME_NO_DEF game = gameOf(scene);
    if (game == GAME_NO_DEF::NONE) return;

    for (const RECIPE_TBL_INFO& recipe : zefaRecipeTbl::GetRecipeInfoTbl()) {
        const List<RECIPE_TBL>& steps = recipe.m_clsRecipeTbl_Array;

        const auto step =
            std::ranges::find_if(steps, [&](const RECIPE_TBL& row) { return row.m_eGameNo == game && row.m_sGameParaNo == variant; });
        if (step == steps.end()) continue;

        zefaGameInfo::setGameInfo_Recipe(recipe.m_eRecipeNo);
        zefaGameInfo::SET_MGCURNO(int(step - steps.begin()));
        break;
    }
    zefaGameInfo::setGameInfo(game, variant);
}
