/*
 * Switches the box collider by its enabled flag, so the object itself stays active.
 */
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The box for the freezer.
class tool_bowl_10 : public Tool<tool_bowl_10> {
public:
    Ref<Box> m_cmpLinkedBoxCollider;

    void SetActive_BoxCollider(bool on) { m_cmpLinkedBoxCollider->enabled = on; }
};
