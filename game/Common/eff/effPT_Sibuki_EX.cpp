/*
 * Loads and spawns splashes, singly through Entry() or as a ring through Entry_03(). Both take
 * their colours from SibukiColor in the header.
 */
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_PT_Shibuki_03.hpp"

CONTENT(effPT_Sibuki_EX);

static constexpr EFF_PATTERN_PARA PATTERNS[] = {
    {},                                // DEF
    {.sizeFactor = 2, .speed = 20},    // SPREAD_BIG
};

Template<> effPT_Sibuki_EX::Load(eEFF_SIBUKI_TYPE in_eType) { return loadOfFamily("PT_sibuki", nameOf(in_eType)); }

Ref<Object> effPT_Sibuki_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_SIBUKI_TYPE, eEFF_SIBUKI_COLOR in_eColor,
                                   eEFF_SIBUKI_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    return spawnOfFamily<effPT_Sibuki_EX>(in_res, in_OyaModel, in_eColor, rowOf(PATTERNS, in_ePat), in_vec3Pos, in_AutReleaseFlag);
}

void effPT_Sibuki_EX::Entry_03(Template<> in_res, Ref<Object> in_obj, eEFF_SIBUKI_TYPE, eEFF_SIBUKI_COLOR in_eColor, float in_fLen,
                               float in_fRot)
{
    // splashRound places the splashes and returns them, so they are painted here one by one. This
    // bypasses SetColor(), so DEF paints its white row here too.
    for (const Ref<Object>& splash : eff_PT_Shibuki_03::splashRound(in_res, in_obj, in_fLen, in_fRot))
        rowOf(SibukiColor, in_eColor).paint(splash);
}

void effPT_Sibuki_EX::SetColor(eEFF_SIBUKI_COLOR in_eColor)
{
    // Skipping DEF keeps the colours that the template brings along, which the white row would
    // replace.
    if (in_eColor != eEFF_SIBUKI_COLOR::DEF) rowOf(SibukiColor, in_eColor).paint(object);
}
