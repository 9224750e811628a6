/*
 * Loads and spawns ripples, and paints them from a table with one row. The short Entry() fills in
 * the defaults and passes on to the long one, which calls spawnOfFamily.
 */
#include "game/Common/eff/effPT_Ripple_EX.hpp"
#include "game/Common/eff/EffectRows.hpp"

CONTENT(effPT_Ripple_EX);

static constexpr EFF_COLOR_PARA RippleColor[] = {{EFF_WHITE, EFF_WHITE}};

Template<> effPT_Ripple_EX::Load(eEFF_RIPPLE_TYPE in_eType) { return loadOfFamily("PT_ripple", nameOf(in_eType)); }

Ref<Object> effPT_Ripple_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_RIPPLE_TYPE in_eType, vec3 in_vec3Pos)
{
    return Entry(in_res, in_OyaModel, in_eType, eEFF_RIPPLE_COLOR::DEF, eEFF_RIPPLE_MOVE_PAT::DEF, in_vec3Pos, true);
}

Ref<Object> effPT_Ripple_EX::Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_RIPPLE_TYPE, eEFF_RIPPLE_COLOR in_eColor,
                                   eEFF_RIPPLE_MOVE_PAT, vec3 in_vec3Pos, bool in_AutReleaseFlag)
{
    // The pattern is an empty row, because DEF is the only movement and changes nothing.
    return spawnOfFamily<effPT_Ripple_EX>(in_res, in_OyaModel, in_eColor, {}, in_vec3Pos, in_AutReleaseFlag);
}

void effPT_Ripple_EX::SetColor(eEFF_RIPPLE_COLOR in_eColor) { rowOf(RippleColor, in_eColor).paint(object); }
