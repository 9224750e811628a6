#pragma once
#include "engine/Component.hpp"

// Two quick pulses that say "touch me". It removes itself.
class task_QuestionTouchAnim : public Component {
public:
    static constexpr float ONE_ANIM_CNT = 10;
    static constexpr int   LOOP_NUM     = 2;
    static constexpr float MOVE_SIZE    = 0.25f;    // of the object's own size

    static Ref<task_QuestionTouchAnim> SetInit(Ref<Object> in_SetObj);    // none while the object still pulses

    void frame() override;

protected:    // the copy of a pulsing object goes on with it
    float s_AnimCnt = 0;
    vec3  s_BaseScale{1};
    int   s_NowLoopNum = 0;
};
