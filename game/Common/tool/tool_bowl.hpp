/*
 * Switches the bowl's mesh collider on or off through the object linked in m_objCollider.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"
#include "game/model/ktModel_Colider.hpp"

// The mixing bowl.
class tool_bowl : public Tool<tool_bowl> {
public:
    Ref<Object> m_objCollider;

    void SetBowl_ColliderActive(bool bOn) { ktModel_Colider::SetActive(m_objCollider, eCOLIDER_TYPE_DEF::eMESH, bOn); }
};
