/*
 * Hands out the skewer's locators by index; the valid ones run from 0 to GetLocateNum() - 1.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

// The skewer for the grill.
class tool_kusi_03 : public Tool<tool_kusi_03> {
public:
    List<Ref<Object>> m_objLinkedLocates;

    Ref<Object> GetLocate(int idx) const { return locatorAt(m_objLinkedLocates, idx); }
    int         GetLocateNum() const { return int(m_objLinkedLocates.size()); }
};
