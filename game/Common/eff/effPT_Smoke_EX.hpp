/*
 * Declares the smoke effect as a plain struct of static functions. Entry() spawns an object, and
 * SetColor() and SetPattern() change one that already exists.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/EffectRows.hpp"

NAMED_ENUM(eEFF_SMOKE_TYPE, _12_00, _13_00, _14_00, _16_00, _MAX)
NAMED_ENUM(eEFF_SMOKE_APP_COLOR, _DEF, _YELLOW, _GRAY, _BEIGE, _MAX)
NAMED_ENUM(eEFF_SMOKE_APP_PAT, _NORMAL, _AROUND_HUMBURG, _SPREAD_SMALL, _SPREAD_BIG, _APP_UNDER, _APP_UNDER_BIG, _SPREAD_BIG_2, _MAX)

// Puffs of flour and jets of steam.
struct effPT_Smoke_EX {
    // One row for each colour before _MAX, in enum order. The start colour is white throughout, so
    // the tint alone makes the difference.
    static constexpr EFF_COLOR_PARA SmokeColor[] = {
        {EFF_WHITE, EFF_WHITE},          // _DEF
        {EFF_WHITE, {255, 228, 138}},    // _YELLOW
        {EFF_WHITE, {192, 192, 192}},    // _GRAY
        {EFF_WHITE, {225, 235, 210}},    // _BEIGE
    };

    static Template<>  Load(eEFF_SMOKE_TYPE in_eType);
    // Without the last argument the smoke ends by itself.
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_SMOKE_TYPE, eEFF_SMOKE_APP_COLOR in_eColor,
                             eEFF_SMOKE_APP_PAT in_ePat, vec3 in_vec3Pos, bool in_bAutoKill = true);

    static void SetColor(Ref<Object> in_obj, eEFF_SMOKE_APP_COLOR in_eColor) { rowOf(SmokeColor, in_eColor).paint(in_obj); }
    static void SetPattern(Ref<Object> in_obj, eEFF_SMOKE_APP_PAT in_ePat);
};
