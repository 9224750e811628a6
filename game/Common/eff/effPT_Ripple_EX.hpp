/*
 * Declares the ripple component with two ways to spawn it: a short one with default looks, and a
 * long one where the caller also chooses colour and release.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/Spawning.hpp"

NAMED_ENUM(eEFF_RIPPLE_TYPE, _00_00)
NAMED_ENUM(eEFF_RIPPLE_COLOR, DEF, MAX)
NAMED_ENUM(eEFF_RIPPLE_MOVE_PAT, DEF)

// Rings that run outwards on a liquid.
class effPT_Ripple_EX : public Component {
public:
    static Template<>  Load(eEFF_RIPPLE_TYPE in_eType);
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_RIPPLE_TYPE in_eType, vec3 in_vec3Pos);    // ends by itself
    // With in_AutReleaseFlag false, the caller should keep the object for Release().
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_RIPPLE_TYPE, eEFF_RIPPLE_COLOR in_eColor,
                             eEFF_RIPPLE_MOVE_PAT, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static void        Release(Ref<Object> in_obj) { releaseEffect(in_obj); }

    void SetColor(eEFF_RIPPLE_COLOR in_eColor);
};
