#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

NAMED_ENUM(EFF_PT_LIGHT_TYPE, NONE, NORMAL, BIG, MAX)

// A flash out of a template that the caller has loaded, at a place in the world.
struct eff_PT_Light {
    static constexpr float FRAME_RELEASE = ktSysDef::ktCHG_FPS60(120);

    static Ref<Object> EntryLight(Template<> in_res, vec3 in_vec3Pos) { return EntryLightSe(in_res, in_vec3Pos, false); }
    static Ref<Object> EntryLightSe(Template<> in_res, vec3 in_vec3Pos, bool in_bSe);

    // These flash again and again, until they are released or their frames are over.
    static Ref<Object> EntryLightSe_Loop(Template<> in_res, EFF_PT_LIGHT_TYPE in_eType, vec3 in_vec3Pos, bool in_bSe);
    static Ref<Object> EntryLight_Loop(Template<> in_res, EFF_PT_LIGHT_TYPE in_eType, vec3 in_vec3Pos);
    static void        EntryLight_Frame(Template<> in_res, EFF_PT_LIGHT_TYPE in_eType, vec3 in_vec3Pos, float in_fFrame = FRAME_RELEASE);
    static void        ReleaseLight(Ref<Object> in_objLight);
};
