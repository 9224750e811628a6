/*
 * Switches the surrounding collider by its whole object, so anything below goes too.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

// The big plate.
class tool_dish_01_02 : public Tool<tool_dish_01_02> {
public:
    Ref<Object> m_objLinkedColliderAround;

    void SetActive_objLinkedColliderAround(bool on) { m_objLinkedColliderAround->setActive(on); }
};
