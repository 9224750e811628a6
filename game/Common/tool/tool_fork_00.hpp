/*
 * Switches the fork's box collider alone; the fork's object stays active.
 */
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The fork.
class tool_fork_00 : public Tool<tool_fork_00> {
public:
    Ref<Box> m_cmpLinkedBoxCollider;

    void SetColliderOnOff(bool on) { m_cmpLinkedBoxCollider->enabled = on; }
};
