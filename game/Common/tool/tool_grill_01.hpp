#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// One heap of coals on the grill.
class tool_grill_01 : public Tool<tool_grill_01> {
public:
    static constexpr int c_iBurnLevelMax = 4;

    Ref<Animator> m_cmpLinkedAnimator;    // a second for each level

    void SetBurnLevel(int lv);

    void entered() { m_cmpLinkedAnimator->setSpeed(0); }

private:
    int m_iBurnLevel = 0;
};
