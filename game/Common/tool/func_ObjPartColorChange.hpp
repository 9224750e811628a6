#pragma once
#include "engine/Component.hpp"

// Names the parts of a model that take a colour from the game.
class func_ObjPartColorChange : public Component {
public:
    List<Ref<Object>> p_ColorChangeObj;

    static void SetColor(Ref<Object> in_Obj, vec4 in_SetColor);    // a model without this component stays as it is
};
