#pragma once
#include "game/Common/tool/Tool.hpp"

// The plate that catches what is tossed.
class tool_dish_35_00 : public Tool<tool_dish_35_00> {
public:
    Ref<Object> m_objLinkedColliderAround;

    void SetActive_objLinkedColliderAround(bool on) { m_objLinkedColliderAround->setActive(on); }
};
