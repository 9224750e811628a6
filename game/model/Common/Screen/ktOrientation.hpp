// Which ways up the screen may turn. YOKO is sideways, TATE upright.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eORIENTATION, ALL, YOKO_BOTH, TATE_BOTH, YOKO_RIGHT, YOKO_LEFT, TATE_TOP, YOKO_BOTTOM, MAX)

struct ktOrientation {
    static inline eORIENTATION m_Orientation = eORIENTATION::ALL;

    static void         Set(eORIENTATION scr);
    static eORIENTATION Get() { return m_Orientation; }
};
