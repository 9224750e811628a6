/*
 * Loads flame templates and spawns them with a pattern laid over what the template set.
 */
#include "game/Common/eff/effPT_Fire_EX.hpp"
#include "game/Common/eff/EffectRows.hpp"

static constexpr EFF_PATTERN_PARA PATTERNS[] = {
    {},                          // _DEF
    {.scale = vec3(3, 1, 1)},    // _WIDE_X
};

Template<> effPT_Fire_EX::Load(eEFF_FIRE_TYPE in_eType) { return loadOfFamily("PT_Fire", nameOf(in_eType)); }

Ref<Object> effPT_Fire_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_FIRE_TYPE, eEFF_FIRE_COLOR, eEFF_FIRE_APP_PAT in_ePat,
                                 vec3 in_vec3Pos, bool in_bAutoKill)
{
    // spawnOfFamily() does not fit here, since it adds a component and has it set a colour.
    const Ref<Object> fire = spawnParticles(in_res, in_OyaModel, in_vec3Pos, in_bAutoKill);
    rowOf(PATTERNS, in_ePat).apply(fire);
    return fire;
}
