// A piece of dough that becomes a rope, and what its variant asks for.
#pragma once
#include "engine/Component.hpp"

class MG177_HandNobasu_Ingred : public Component {
public:
    int   p_NormaMax      = 5;      // pieces to do
    float p_CommandMaxLen = 100;    // so far each is rubbed in all
    vec3  p_MinScale{1}, p_MaxScale{2.1f, 0.4f, 0.4f};

    Ref<Object> p_IngredMainObj, p_RotateObj;    // given by the template: what is stretched, and what rolls in it

    void  SetScaleRatio(float ratio) const;    // 0 to 1: how long it is
    void  SetPlusRotate(float degrees) const { p_RotateObj->angles.x += degrees; }
    float height() const { return p_IngredMainObj->position.y; }    // of its middle

    void created() override { SetScaleRatio(0); }
};
