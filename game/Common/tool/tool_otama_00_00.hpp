/*
 * Fires the ladle's scoop and pour triggers and switches its collider. Neither movement reports
 * its end here, so the caller has to time them.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The batter ladle.
class tool_otama_00_00 : public Tool<tool_otama_00_00> {
public:
    Ref<Animator> m_cmpLinkedAnimator;
    Ref<Box>      m_cmpLinkedBoxCollider;

    void SetAnim_ScoopUp() { m_cmpLinkedAnimator->set("trigger00"); }
    void SetAnim_Pour() { m_cmpLinkedAnimator->set("trigger01"); }
    void SetColliderOnOff(bool on) { m_cmpLinkedBoxCollider->enabled = on; }
};
