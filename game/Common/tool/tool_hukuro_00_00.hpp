#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The bag in which food is shaken.
class tool_hukuro_00_00 : public Tool<tool_hukuro_00_00> {
public:
    Ref<Animator> m_cmpLinkedAnimator;

    void SetAnimStart() { m_cmpLinkedAnimator->setSpeed(1); }

    void start() override { m_cmpLinkedAnimator->setSpeed(0); }
};
