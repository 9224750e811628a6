#pragma once
#include "engine/Component.hpp"

// An arrow round a heart pops up: what fell is put back.
class eff_EF_Recovery : public Component {
public:
    Template<> p_EffData;

    static void SetInit(Template<> in_res, Ref<Object> in_OyaObj);

    void frame() override;

private:
    enum : int { APPEAR = 0, WAIT = 1, FADE = 2, ENDED = 99 };

    void showGrowth();
    void fade();

    Ref<Object> s_BackObj, s_EffectObj;
    float       s_Cnt      = 0;
    int         s_MoveFlag = APPEAR;
};
