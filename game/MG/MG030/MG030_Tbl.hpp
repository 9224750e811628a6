// How fast skewers cook, and where they are shown. A place of the grill, from the left, has a column in each.
#pragma once
#include "engine/Component.hpp"

struct MG030_Tbl {
    static constexpr int PLACES = 4, HEAT_LEVELS = 4, BURN_LEVELS = 5;

    // What a skewer gains in a 60th of a second, over coals of each heat level.
    static constexpr float s_fAddBurnTbl[HEAT_LEVELS] = {1, 8, 16, 32};

    // How much it needs for each burn level. Over the hottest coals it is done after four seconds, and burnt after 13, 10 or 7.
    static constexpr float s_fBurnLevelTbl_Easy[BURN_LEVELS] = {0, 960, 3840, 7680, 24960};
    static constexpr float s_fBurnLevelTbl[BURN_LEVELS]      = {0, 960, 3840, 7680, 19200};
    static constexpr float s_fBurnLevelTbl_Hard[BURN_LEVELS] = {0, 960, 3840, 7680, 13440};

    static constexpr float s_fPosXLookTbl[PLACES]     = {3, 1, -1, -3};
    static constexpr vec3  s_vec3RotUchiwaTbl[PLACES] = {{0, 0, -10}, {0, 0, -10}, {0, 0, 10}, {0, 0, 10}};
};
