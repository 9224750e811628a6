// A white button that is dyed by whoever puts it up.
#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(BUTTON_WHITE_00_COLOR_TYPE, GREEN, YELLOW, RED, MAX)

struct BUTTON_WHITE_00_COLOR_DATA {
    vec4 OFFColor{0};
    vec4 ONColor_00{0};
    vec4 ONColor_01{0};
};

class button_white_00 : public Component {
public:
    Ref<Object> OFF_Obj;     // the body
    Ref<Object> ON_Obj00;    // the body while it is pressed
    Ref<Object> ON_Obj01;    // the rim while it is pressed

    static void SetButtonColor(Ref<Object> in_Obj, BUTTON_WHITE_00_COLOR_TYPE in_ColorType);
};
