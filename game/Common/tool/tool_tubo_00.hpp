#pragma once
#include "game/Common/tool/Tool.hpp"

// The sauce jar.
class tool_tubo_00 : public Tool<tool_tubo_00> {
public:
    Ref<Object> pWaterPosObj;    // the sauce's surface

    Ref<Object> GetWaterPosObj() const { return pWaterPosObj; }
};
