/*
 * Holds which sauces a food lacks and draws its two lines of sauce to match.
 */
#include "game/MG/MG316/MG316_SauceGake_Ingred.hpp"
#include "engine/content/Filled.hpp"

#include <algorithm>

CONTENT(MG316_SauceGake_Ingred, LENGTH, filled(p_IngredObj, 2));

void MG316_SauceGake_Ingred::SetCommandType(MG316_COMMAND_TYPE type)
{
    s_CommandType = type;
    for (const int sauce : {L, R}) SetAnimRatio(sauce, CheckCommandOKPoint(sauce) ? 0 : 1);
}

bool MG316_SauceGake_Ingred::CheckCommandOKPoint(int sauce) const
{
    return s_CommandType == MG316_COMMAND_TYPE::BOTH || s_CommandType == (sauce == L ? MG316_COMMAND_TYPE::L : MG316_COMMAND_TYPE::R);
}

// It begins at the far end.
void MG316_SauceGake_Ingred::SetAnimRatio(int sauce, float ratio)
{
    const Ref<Object> line  = p_IngredObj[sauce];
    const float       share = std::min(ratio, 1.f), thick = std::max(ratio, 1.f);
    line->setActive(ratio > 0);
    line->scale      = {share, 1 + 0.015f * (thick - 1), 1 + 0.12f * (thick - 1)};
    // Keeps the far end still while the line shrinks around its middle: at a share of 0.25 it is
    // 3.6 long and centred on 5.4, so it still ends at 7.2.
    line->position.x = 0.5f * LENGTH * (1 - share);
}
