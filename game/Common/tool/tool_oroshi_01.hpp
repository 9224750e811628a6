/*
 * Hands out the place on the grater and switches its collider on; nothing here switches it off
 * again.
 */
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/Common/tool/Tool.hpp"

// The grater's top.
class tool_oroshi_01 : public Tool<tool_oroshi_01> {
public:
    Ref<Object> p_OnPosObj;
    Ref<Box>    p_ColliderData;

    Ref<Object> GetOnPosObj() const { return p_OnPosObj; }
    void        SetCollider() { p_ColliderData->enabled = true; }
};
