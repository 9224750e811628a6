#pragma once
#include "game/Common/tool/Tool.hpp"

// The frying pan's lid.
class tool_frypan_00_01 : public Tool<tool_frypan_00_01> {
public:
    Ref<Object> p_TopPosObj;
    Ref<Object> p_RollCenterPosLocator;

    Ref<Object> GetTopPosObj() const { return p_TopPosObj; }

    // A parent that stands at the roll centre, so that turning it tumbles the lid about its middle. It is made once.
    Ref<Object> SetRollCenterObj();

private:
    Ref<Object> s_RollCenterObj;
};
