#pragma once
#include "engine/Component.hpp"

// One springy swelling, from 0.8 to 1.5 and back to 1. It removes itself.
class task_ModelBoyon : public Component {
public:
    static constexpr float BOYON_FRM = 8;

    // in_ScaleBaseFlag: times the model's own size. Otherwise it is taken for a flat thing of size 1.
    static void SetInit(Ref<Object> in_AddModel, float in_CntMax = BOYON_FRM, bool in_ScaleBaseFlag = false);

    void frame() override;

protected:    // the copy of a swelling model goes on with it
    float s_Cnt = 0, s_CntMax = BOYON_FRM;
    bool  s_ScaleBaseFlag = false;
    vec3  s_BaseScale{1};
};
