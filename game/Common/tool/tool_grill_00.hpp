/*
 * Hands out the places for coals and food by index, from two separate lists. The counts give the
 * upper bound for the index.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

// The charcoal grill.
class tool_grill_00 : public Tool<tool_grill_00> {
public:
    // The order in this list is the index for GetLocate_Sumi().
    List<Ref<Object>> m_objLocates_Sumi;    // for the coals
    List<Ref<Object>> m_objLocates_Food;

    Ref<Object> GetLocate_Sumi(int idx) const { return locatorAt(m_objLocates_Sumi, idx); }
    Ref<Object> GetLocate_Food(int idx) const { return locatorAt(m_objLocates_Food, idx); }
    int         GetLocateNum_Sumi() const { return int(m_objLocates_Sumi.size()); }
    int         GetLocateNum_Food() const { return int(m_objLocates_Food.size()); }
};
