#pragma once
#include "game/Common/tool/Tool.hpp"

// The pizza that catches cheese.
class tool_pizza_01 : public Tool<tool_pizza_01> {
public:
    List<Ref<Object>> LOCATER_CHEESE;

    void Set_Parent(Ref<Object> in_objModel);    // onto the nearest free place; without one the food is destroyed

    void frame() override;

private:
    List<Ref<Object>> m_objFoods;    // what lies on each place
};
