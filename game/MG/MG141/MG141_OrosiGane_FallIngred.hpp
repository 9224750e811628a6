// One grated portion on its way down into the bowl.
#pragma once
#include "engine/Component.hpp"

class MG141_OrosiGane_FallIngred : public Component {
public:
    static constexpr float FALL_SPD        = 0.25f;    // in a 60th of a second
    static constexpr float P_Y_END         = 3;        // here it has landed
    static constexpr float DIV_RX_IN_ANGLE = 20;       // degrees of tilt, at most

    static Ref<MG141_OrosiGane_FallIngred> SetTask(Ref<Object> AddObj, Template<> ModelData, vec3 Pos);

    bool CheckEnd() const { return s_EndFlag; }
    void Release() { destroy(object); }

    void frame() override;

private:
    bool s_EndFlag = false;
};
