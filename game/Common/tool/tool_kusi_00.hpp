#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The long skewer that is thrust through food.
class tool_kusi_00 : public Tool<tool_kusi_00> {
public:
    Ref<Object> m_objTip;
    Ref<Ball>   m_cmpTipCollider;

    Ref<Object> GetObjTip() const { return m_objTip; }
    void        SetActive_TipCollider(bool on) { m_cmpTipCollider->enabled = on; }
};
