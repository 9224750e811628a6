#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

// Holds a template of smoke, which Entry() spawns.
class eff_PT_smoke_13 : public Component {
public:
    Template<> p_SmokeData;

    static Ref<Object> Entry(Template<> in_resModel, vec3 in_vec3Pos, bool in_bKillFlag,
                             eSYS_LAYER_DEF in_eSysLayer = eSYS_LAYER_DEF::eL_DEFALUT, bool in_bSortLayer = false);
};
