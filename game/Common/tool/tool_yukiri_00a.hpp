#pragma once
#include "engine/movement/Animator.hpp"
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The basket in which noodles drain.
class tool_yukiri_00a : public Tool<tool_yukiri_00a> {
public:
    Ref<Animator> m_cmpLinkedAnimator;
    Ref<Box>      m_cmpLinkedCollider;
    Ref<Object>   m_cmpLinkedLocator;    // where the noodles lie

    void SetColliderActive(bool active) { m_cmpLinkedCollider->enabled = active; }

    void entered() { m_cmpLinkedAnimator->setSpeed(0); }
};
