#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eEFF_PT_SHIBUKI_03_MODE, _00_2D_DEF, _00_RADIAL_XZ, _MAX)

// Splashes at an object: one on the flat layer, or four round it on the table.
struct eff_PT_Shibuki_03 {
    static void Entry(Template<> in_res, Ref<Object> in_obj, eEFF_PT_SHIBUKI_03_MODE in_eMode, float in_fLen, float in_fRot);

    static List<Ref<Object>> splashRound(Template<> splash, Ref<Object> middle, float distance, float degrees);
};
