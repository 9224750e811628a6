/*
 * Hands out two places on the steamer's model and adds no state or per-frame work of its own.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

// The steamer.
class tool_mushiki_Base : public Tool<tool_mushiki_Base> {
public:
    Ref<Object> pFutaPosObj;    // where its lid lies
    Ref<Object> pIngredPosObj;

    Ref<Object> GetFutaPosObj() const { return pFutaPosObj; }
    Ref<Object> GetIngredPosObj() const { return pIngredPosObj; }
};
