/*
 * Offers the blender's controls one by one: switch, power, lid and the switch's collider. They
 * don't affect each other, so SetSwitchOnOff() moves only the switch, and the blades turn only
 * after SetPowerMode().
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktSysDef.hpp"

// The values serve as seconds of the gauge's animation and as indices of the blade speeds, so a
// new power needs both.
NAMED_ENUM(_TOOL_BLENDER_00_MODE, _STOP, _POWER_MIN, _POWER_MIDDLE, _POWER_MAX, _MAX)

// The blender.
class tool_blender_00 : public Tool<tool_blender_00> {
public:
    static constexpr vec3  c_vec3JointInRotation{0, 0, 0};
    static constexpr vec3  c_vec3JointOutRotation{85, 0, 0};
    // Half a second's worth of updates.
    static constexpr float c_fFrm_JointInOut = ktSysDef::_FPS_UPDATE * 0.5f;

    Ref<Animator> m_cmpLinkedSwitchAnimator;    // second 0: off, 1: on
    Ref<Animator> m_cmpLinkedGaugeAnimator;     // a second for each power
    Ref<Animator> m_cmpLinkedMixerAnimator;
    Ref<Object>   m_objLinkedJoint;    // the lid's arm
    Ref<Object>   m_objLinkedCollider_Switch;

    void InitAnimator();
    void SetJointIn() { swingLid(c_vec3JointInRotation); }
    void SetJointOut() { swingLid(c_vec3JointOutRotation); }
    void SetSwitchOnOff(bool onOff);
    void SetPowerMode(_TOOL_BLENDER_00_MODE eDef);

    void        SetActive_SwitchColliderObject(bool onOff) { m_objLinkedCollider_Switch->setActive(onOff); }
    Ref<Object> GetObject_SwitchColliderObject() const { return m_objLinkedCollider_Switch; }

private:
    void swingLid(vec3 angles);
};
