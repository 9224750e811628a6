/*
 * Holds its animation still, so that the pose comes from the time that other code sets, and
 * switches its box collider.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"

// The crepe spreader.
class tool_tonbo_00 : public Tool<tool_tonbo_00> {
public:
    Ref<Animator> m_cmpLinkedAnimator;
    Ref<Box>      m_cmpLinkedBoxCollider;

    // A time past the end is held at 1; one below 0 is passed on unchanged.
    void SetAnimNormalizeTime(float nor) { ktModelAnim_Mecanim::SetTime(m_cmpLinkedAnimator, 0, 0, std::min(nor, 1.f)); }
    void SetColliderOnOff(bool on) { m_cmpLinkedBoxCollider->enabled = on; }

    void entered() { m_cmpLinkedAnimator->setSpeed(0); }
};
