/*
 * Lists the effect templates in three enums and declares the functions that load and place them. A
 * caller gets a template from a Load function and hands it to the Entry function of the same kind,
 * as often as it likes. Each kind has an enum and a folder of its own, so an id of one kind
 * doesn't compile with the loader of another. The marked particles go through Entry or
 * Entry_Common instead, which compare types first.
 */
#pragma once
#include "engine/Component.hpp"

// Each member is also the name of its template.
// clang-format off
NAMED_ENUM(eRES_EFF_PT,
    PT_Explosion_00_00, PT_Fire_01_00, PT_Heart_00_00, PT_Light_00_00, PT_Light_00_01, PT_Light_01_00, PT_Light_01_10, PT_Light_02_00,
    PT_Light_04_00, PT_Light_05_00, PT_NG_01_00, PT_bubble_06_00, PT_bubble_com_00_00, PT_food_00_00, PT_food_01_00, PT_food_18_00,
    PT_food_20_01, PT_food_27_01, PT_food_37_00, PT_food_40_00, PT_food_41_00, PT_powder_01_00, PT_powder_11_00, PT_powder_11_01,
    PT_powder_11_10, PT_powder_14_00, PT_powder_17_00, PT_powder_20_01, PT_powder_20_05, PT_powder_20_06, PT_powder_22_00,
    PT_powder_23_00, PT_powder_24_00, PT_powder_30_01, PT_ripple_00_00, PT_shock_01_00, PT_sibuki_01_00, PT_sibuki_02_00,
    PT_sibuki_03_00, PT_sibuki_03_01, PT_sibuki_05_00, PT_sibuki_06_00, PT_sibuki_07_00, PT_sibuki_11_00, PT_sibuki_11_01,
    PT_sibuki_16_00, PT_sibuki_18_00, PT_sibuki_20_00, PT_sibuki_21_00, PT_sibuki_42_00, PT_smoke_02_00, PT_smoke_12_00, PT_smoke_13_00,
    PT_smoke_14_00, PT_smoke_16_00, PT_water_00_00, _MAX)

NAMED_ENUM(eRES_EFF_EFS,
    EFS_NG_00_00, EFS_OK_00_00, EFS_cut_00_00, EFS_foodChange_00, EFS_judge_00_00, EFS_judge_01_00, EFS_judge_02_00, EFS_move_00_00,
    EFS_recovery_00, EFS_shock_00_00, EFS_shock_01_00, EFS_touch_00_00, _MAX)

NAMED_ENUM(eRES_EFF_CUSTOM_EFFECT,
    pPT_CircleKira, pPT_EF_BuruBuru, pPT_EF_Cut_00, pPT_EF_Recovery, pPT_EF_hand_01_00, pPT_EF_shock_02_01, pPT_EF_shock_04_00,
    pPT_EF_shock_05, pPT_EF_shock_06, pPT_EF_shock_07_00, pPT_EF_shock_07_01, pPT_EF_touch_00, pPT_EF_wind_00_00, pPT_EF_wind_01_00,
    pPT_Gusha, pPT_LightEx, pPT_MGNormalSmoke, pPT_NG_SMOKE_00_00, pPT_OK_HEART_00_00, pPT_PT_AreaKira, pPT_Shock_00, pPT_Smoke_00,
    pPT_Smoke_00_Koge, pPT_bubble_06, pPT_foodChange_00, pPT_konro_00_00_02, pPT_powder_01_00, pPT_powder_17_Kosho, pPT_powder_17_Sio,
    pPT_powder_22_00, pPT_sibuki_01_00, pPT_sibuki_42_00_Boil_Water, pPT_sibuki_42_00_Red_Sauce, pPT_smoke_03_00, pPT_smoke_12_00,
    pPT_smoke_13_00, pPT_smoke_40_00, pPT_water_00_00_Boil_Water, pPT_water_00_00_Red_Sauce, pPT_water_05_00_Curry, _MAX)
// clang-format on

NAMED_ENUM(_eEFF_PT_COMMON_DEF, _NONE, _EXPLOSION_00_00, _POWDER_11_00, _POWDER_11_01, _MAX)
NAMED_ENUM(_eEFF_PT_COMMON_PAT, _DEFAULT, _MAX)

// The catalogue of effects. As a component it marks a particle template with its type.
class eff_PT_Common : public Component {
public:
    // Entry_Common compares it with the type the caller asks for. A template left at _NONE is
    // refused for every other type.
    _eEFF_PT_COMMON_DEF m_eType = _eEFF_PT_COMMON_DEF::_NONE;

    // The id matters here, as part of the path; EntryParticle doesn't look at it again.
    static Template<> LoadParticle(eRES_EFF_PT in_eId);
    // Looks in COM_RES_EFS, not in the folder of the particles.
    static Template<> LoadEfSprite(eRES_EFF_EFS in_eId);
    // Looks in MG_PT.
    static Template<> LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT in_eId);

    // The parent may be none; the position counts in its space. Particles end by themselves, the others are plain copies.
    static Ref<Object> EntryParticle(Template<> in_res, eRES_EFF_PT, Ref<Object> in_objParent, vec3 in_vec3Pos);
    // Nothing here ends the copy, so unless a component on it does, the holder of the returned Ref
    // must destroy it.
    static Ref<Object> EntryEfSprite(Template<> in_res, eRES_EFF_EFS, Ref<Object> in_objParent, vec3 in_vec3Pos);
    // Sets only parent and position. Values that a component's own Entry or SetInit would fill in
    // stay as the template has them.
    static Ref<Object> EntryCustomEffect(Template<> in_res, eRES_EFF_CUSTOM_EFFECT, Ref<Object> in_objParent, vec3 in_vec3Pos);

    // Nothing is placed unless the template is marked with this type.
    static void Entry(Template<> in_res, _eEFF_PT_COMMON_DEF in_eType, _eEFF_PT_COMMON_PAT in_ePat, Ref<Object> in_objParent,
                      vec3 in_vec3Pos);
    // Entry passes a turn of 0 and a scale of 1. A refusal only logs a warning, so the caller
    // can't tell from the call whether anything was placed.
    static void Entry_Common(Template<> in_res, _eEFF_PT_COMMON_DEF in_eType, _eEFF_PT_COMMON_PAT in_ePat, Ref<Object> in_objParent,
                             vec3 in_vec3Pos, vec3 in_vec3Rot, vec3 in_vec3Scale);
};
