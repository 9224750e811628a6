#include "game/MG/Common/setUpAlone.hpp"
#include "game/core/ktDebug.hpp"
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

// The one that is asked for, when it is made; else the first made one that a recipe has.
static int playableVariant(GAME_NO_DEF game, int variant)
{
    if (!zefaGameFunc::IsBuilt(game) || zefaGameFunc::IsBuilt(game, variant)) return variant;

    for (const RECIPE_TBL_INFO& recipe : zefaRecipeTbl::GetRecipeInfoTbl())
        for (const RECIPE_TBL& row : recipe.m_clsRecipeTbl_Array) {
            if (row.m_eGameNo != game || !zefaGameFunc::IsBuilt(game, row.m_sGameParaNo)) continue;
            ktDebug::Notice(fmt::format("Variant {} is not made yet; this is variant {}.", variant, row.m_sGameParaNo));
            return row.m_sGameParaNo;
        }
    return variant;
}

void setUpAlone(std::string_view scene, int variant)
{
    const GAME_NO_DEF game = gameOf(scene);
    if (game == GAME_NO_DEF::NONE) return;

    variant = playableVariant(game, variant);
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
