#pragma once
#include "engine/movement/Animator.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The crepe knife.
class tool_pknife_02 : public Tool<tool_pknife_02> {
public:
    Ref<Animator> m_cmpLinkedAnimator;
    Ref<Box>      m_cmpLinkedBoxCollider;

    void SetAnimPlayOnOff(bool on) { m_cmpLinkedAnimator->setSpeed(on ? 1 : 0); }
    void SetResetAnim();
    void SetAnimPre(int no);    // shows the beginning of that animation, and waits
    void SetColliderOnOff(bool on) { m_cmpLinkedBoxCollider->enabled = on; }

    void entered() { SetAnimPlayOnOff(false); }
};
