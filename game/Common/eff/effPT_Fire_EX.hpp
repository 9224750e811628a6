/*
 * Declares the fire family as plain static functions, with no component.
 */
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eEFF_FIRE_TYPE, _01_00, _MAX)
NAMED_ENUM(eEFF_FIRE_COLOR, _DEF, _MAX)
NAMED_ENUM(eEFF_FIRE_APP_PAT, _DEF, _WIDE_X, _MAX)

// Open flames, always in their own colours.
struct effPT_Fire_EX {
    static Template<>  Load(eEFF_FIRE_TYPE in_eType);
    // Neither the type nor the colour is used; the look comes from in_res.
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_FIRE_TYPE, eEFF_FIRE_COLOR, eEFF_FIRE_APP_PAT in_ePat,
                             vec3 in_vec3Pos, bool in_bAutoKill);
};
