#pragma once
#include "game/Common/tool/Tool.hpp"

// The skewer that is dipped into sauce.
class tool_kusi_02 : public Tool<tool_kusi_02> {
public:
    List<Ref<Object>> p_SetLocatorObj;

    Ref<Object> GetLocatoObj(int in_LocatorNo) const { return locatorAt(p_SetLocatorObj, in_LocatorNo); }
};
