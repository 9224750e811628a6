#pragma once
#include "game/Common/tool/Tool.hpp"

// The mincer, which is put together from its body and its crank.
class tool_Meet_Chopper : public Tool<tool_Meet_Chopper> {
public:
    Ref<Object> m_objMeet_Chopper_00;    // the body
    Ref<Object> m_objMeet_Chopper_01;    // the crank
    Ref<Object> m_objLocatorHandleTop;

    void start() override;
};
