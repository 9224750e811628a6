#include "game/model/Common/Screen/ktOrientation.hpp"

#include "engine/device/Device.hpp"

// clang-format off
static constexpr WaysUp WAYS_TBL[] = {
    //                 upright  upside down  left   right
    /* ALL         */ {true,    true,        true,  true},
    /* YOKO_BOTH   */ {false,   false,       true,  true},
    /* TATE_BOTH   */ {true,    true,        false, false},
    /* YOKO_RIGHT  */ {false,   false,       false, true},
    /* YOKO_LEFT   */ {false,   false,       true,  false},
    /* TATE_TOP    */ {true,    false,       false, false},
    /* YOKO_BOTTOM */ {false,   true,        false, false},
};
// clang-format on

void ktOrientation::Set(eORIENTATION scr)
{
    if (scr == m_Orientation) return;

    if (size_t(scr) < std::size(WAYS_TBL)) allowedWaysUp = WAYS_TBL[int(scr)];
    m_Orientation = scr;
}
