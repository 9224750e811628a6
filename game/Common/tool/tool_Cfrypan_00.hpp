/*
 * Lets other code switch the collider around the wok on and off.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

// The wok.
class tool_Cfrypan_00 : public Tool<tool_Cfrypan_00> {
public:
    Ref<Object> m_objLinkedColliderAround;

    void SetActive_objColliderAround(bool on) { m_objLinkedColliderAround->setActive(on); }
};
