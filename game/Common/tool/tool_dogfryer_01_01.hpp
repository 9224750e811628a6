#pragma once
#include "game/Common/tool/Tool.hpp"

// The frying basket.
class tool_dogfryer_01_01 : public Tool<tool_dogfryer_01_01> {
public:
    Ref<Object> p_FoodPosObj;
    Ref<Object> p_CommandPosObj;    // where its arrow is shown

    Ref<Object> GetFoodPosObj() const { return p_FoodPosObj; }
    Ref<Object> GetCommandPosObj() const { return p_CommandPosObj; }
};
