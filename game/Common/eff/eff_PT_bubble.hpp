#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

NAMED_ENUM(ePPT_BUBBLE_TYPE_DEF, _DEFAULT, _BUTTER, _MAX)

// Holds a template of bubbles, which Entry() spawns in one of two colours.
class eff_PT_bubble : public Component {
public:
    Template<> p_BubbleData;

    static Ref<Object> Entry(Template<> in_resModel, ePPT_BUBBLE_TYPE_DEF in_eType, vec3 in_vec3Pos, bool in_bKillFlag,
                             eSYS_LAYER_DEF in_eSysLayer = eSYS_LAYER_DEF::eL_DEFALUT, bool in_bSortLayer = false);
};
