/*
 * Loads food particle templates, with another texture if wanted, and spawns them in a colour and a
 * pattern.
 */
#include "game/Common/eff/effPT_Food_EX.hpp"

CONTENT(effPT_Food_EX);

static constexpr std::string_view FoodParticleTextureNameTbl[] = {"tex_PT_food_120_00"};

static constexpr EFF_PATTERN_PARA FoodEtc[] = {
    {},                         // _DEF
    {.size = 4, .most = 10},    // _SAFFRON
};

Template<> effPT_Food_EX::Load(eEFF_FOOD_TYPE in_eType) { return loadOfFamily("PT_food", nameOf(in_eType)); }

EFF_FILE_EX effPT_Food_EX::LoadEx(eEFF_FOOD_TYPE in_eType, eEFF_FOOD_TEX_TYPE in_eTexType)
{
    // The texture is only fetched here; EntryEx() puts it on once the effect exists.
    return {Load(in_eType), loadParticleTexture(rowOf(FoodParticleTextureNameTbl, in_eTexType))};
}

Ref<Object> effPT_Food_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_FOOD_TYPE, eEFF_FOOD_COLOR in_eColor,
                                 eEFF_FOOD_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    return spawnOfFamily<effPT_Food_EX>(in_res, in_OyaModel, in_eColor, rowOf(FoodEtc, in_ePat), in_vec3Pos, in_AutReleaseFlag);
}

Ref<Object> effPT_Food_EX::EntryEx(const EFF_FILE_EX& in_res, Ref<Object> in_OyaModel, eEFF_FOOD_TYPE in_eType, eEFF_FOOD_COLOR in_eColor,
                                   eEFF_FOOD_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    return in_res.dress(Entry(in_res.BASE, in_OyaModel, in_eType, in_eColor, in_ePat, in_vec3Pos, in_AutReleaseFlag));
}

// Lays the row over the effect as it is now. The _DEF row is empty, so going back to it undoes
// nothing: the size of 4 from _SAFFRON stays.
void effPT_Food_EX::SetMovePattern(eEFF_FOOD_MOVE_PAT in_ePat) { rowOf(FoodEtc, in_ePat).apply(object); }
