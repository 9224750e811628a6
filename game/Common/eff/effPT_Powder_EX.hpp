/*
 * Declares the powder component and the enums that choose its template, colour and movement. A
 * caller loads first, passes the result to the entry that matches it, and may recolour the spawned
 * object later through SetColor().
 */
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/EffectRows.hpp"
#include "game/Common/eff/Spawning.hpp"

// Types are looked up by name, but colours and movement patterns by position: a new colour needs
// its row at the same place in PowderColor.
NAMED_ENUM(eEFF_POWDER_TYPE, _01_00, _17_00, _22_00, _23_00, _24_00, _26_00, _14_00, _22_01, _11_10, MAX)
NAMED_ENUM(eEFF_POWDER_COLOR, DEF, SIO, KOSHO, KOROMO_NAMA, KOROMO_HANNAMA, KOROMO_BEST, KOROMO_KOGE, YELLOW, PINK, GREEN, BROWN, PURPLE,
           HAKURIKIKO, GRAY, BEIGE, MAX)
NAMED_ENUM(eEFF_POWDER_MOVE_PAT, DEF, SCALE_BIG_WIDE)

// Flour, spices, crumbs and scales.
class effPT_Powder_EX : public Component {
public:
    static Template<>  Load(eEFF_POWDER_TYPE in_eType);
    static EFF_FILE_EX LoadEx(eEFF_POWDER_TYPE in_eType);
    static Ref<Object> Entry(Template<> in_res, Ref<Object> in_OyaModel, eEFF_POWDER_TYPE, eEFF_POWDER_COLOR in_eColor,
                             eEFF_POWDER_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static Ref<Object> EntryEx(const EFF_FILE_EX& in_res, Ref<Object> in_OyaModel, eEFF_POWDER_TYPE in_eType, eEFF_POWDER_COLOR in_eColor,
                               eEFF_POWDER_MOVE_PAT in_ePat, vec3 in_vec3Pos, bool in_AutReleaseFlag);
    static void        Release(Ref<Object> in_obj) { releaseEffect(in_obj); }

    static const EFF_COLOR_PARA& colourRow(eEFF_POWDER_COLOR colour);

    // Paints the object that this component sits on.
    void SetColor(eEFF_POWDER_COLOR in_eColor) { colourRow(in_eColor).paint(object); }
};
