/*
 * Gives other code the linked base and dish, and lets it switch the box collider around the table
 * on or off by itself.
 */
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The turning table for cakes.
class tool_table_08 : public Tool<tool_table_08> {
public:
    Ref<Object> m_objLinkedBase;
    Ref<Object> m_objLinkedDish;
    Ref<Box>    m_cmpLinkedCollider_Around;

    Ref<Object> GetBaseObject() const { return m_objLinkedBase; }
    Ref<Object> GetDishObject() const { return m_objLinkedDish; }
    void        SetLinkedColliderActive_Around(bool bActive) { m_cmpLinkedCollider_Around->enabled = bActive; }
};
