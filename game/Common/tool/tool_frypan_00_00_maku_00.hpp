#pragma once
#include "game/Common/tool/Tool.hpp"

// The film of oil in a pan or pot. It breathes, and slides downhill when that is tilted.
class tool_frypan_00_00_maku_00 : public Tool<tool_frypan_00_00_maku_00> {
public:
    void start() override;
    void frame() override;

private:
    float m_fScaleCounter = 0;
    vec3  m_vec3DefaultPosition{0};
};
