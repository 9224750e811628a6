/*
 * Declares the splash component, its colour table and its enums. Load() gives the template that
 * both Entry() and Entry_03() take. Entry() returns its object so that the caller can recolour or
 * release it, while Entry_03() returns nothing and leaves the caller no handle.
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/Spawning.hpp"

// The colours must stay in step with the rows of SibukiColor: CHOCO is sixth in the list and takes
// the sixth row, {161, 115, 79}. The movement patterns are tied to their own table in the same
// way.
NAMED_ENUM(eEFF_SIBUKI_TYPE, _01_00, _02_00, _03_00, _03_01, _07_00, _11_00, _18_00, _20_00, _42_00, _05_00, _16_00, _11_01, _06_00)
NAMED_ENUM(eEFF_SIBUKI_COLOR, DEF, BOIL_WATER, RED_SAUCE, TARE, EGG, CHOCO, SHOUGA, CREAM, OIL, OYU, MAX)
NAMED_ENUM(eEFF_SIBUKI_MOVE_PAT, DEF, SPREAD_BIG)

// Splashes.
class effPT_Sibuki_EX : public Component {
public:
    // clang-format off
    static constexpr EFF_COLOR_PARA SibukiColor[] = {
        // start           tint
        {EFF_WHITE,       EFF_WHITE},          // DEF
        {{166, 217, 230}, {242, 255, 255}},    // BOIL_WATER
        {{178,  38,   0}, {255,  90,   0}},    // RED_SAUCE
        {{ 38,   0,   0}, { 86,  49,   0}},    // TARE
        {{255, 211,   6}, {255, 234, 178}},    // EGG
        {{161, 115,  79}, EFF_WHITE},          // CHOCO
        {{192, 212,  92}, EFF_WHITE},          // SHOUGA
        {{255, 215, 128}, {255, 255, 230}},    // CREAM
        {{210, 200,   0}, EFF_WHITE},          // OIL
        {{255, 215, 135}, EFF_WHITE},          // OYU
    };
    // clang-format on

    static Template<>  Load(eEFF_SIBUKI_TYPE in_eType);
    // The type is not used for spawning, as the template already stands for it.
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_SIBUKI_TYPE, eEFF_SIBUKI_COLOR in_eColor,
                             eEFF_SIBUKI_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static void        Release(Ref<Object> in_obj) { releaseEffect(in_obj); }

    // Four round an object, which end by themselves.
    static void Entry_03(Template<> in_res, Ref<Object> in_obj, eEFF_SIBUKI_TYPE, eEFF_SIBUKI_COLOR in_eColor, float in_fLen,
                         float in_fRot);

    void SetColor(eEFF_SIBUKI_COLOR in_eColor);    // DEF changes nothing
};
