// The layers that objects are drawn on; each camera draws its own. An object holds the number: object->layer = int(eL_2D_COM).
#pragma once
#include "engine/Component.hpp"

// clang-format off
NAMED_ENUM(eSYS_LAYER_DEF,
    eL_DEFALUT, eL_TRANSPARENT_FX, eL_IGNORE_RAYCAST, eL03, eL_WATER, eL_UI, eL06, eL07,                        //  0 to  7
    eL_2D_BEFORE, eL_3D, eL_2D, eL_3D_01, eL_2D_LAST, eL_2D_COM, eL_LAYER00, eL_LAYER01,                        //  8 to 15
    eL_LAYER02, eL_2D_MGRESULT, eL_3D_MGRESULT, eL_3D_EX00, eL_3D_EX01, eLDUMMY_21, eLDUMMY_22, eLDUMMY_23,     // 16 to 23
    eLDUMMY_24, eLDUMMY_25, eLDUMMY_26, eLDUMMY_27, eLDUMMY_28, eL_2D_DEBUG, eL_2D_SYS_BEFORE, eL_2D_SYS_LAST,  // 24 to 31
    eLAYERMAX)
// clang-format on
