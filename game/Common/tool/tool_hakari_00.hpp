#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The kitchen scale. Its read-out counts up or down to the weight.
class tool_hakari_00 : public Tool<tool_hakari_00> {
public:
    // 60ths of a second from step to step: far from the target, and for the last gram.
    static constexpr float c_fInterval     = 0.75f;
    static constexpr float c_fIntervalNear = 2;

    List<Ref<Animator>> m_cmpLinkedNumbers;    // the hundreds first; second 0 is blank, second d + 1 shows d
    Ref<Object>         m_objLinkedCover;

    void SetTarget(int target);    // 0 to 999

    void created() override;
    void frame() override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_Counting = 1 };

    void UpdateNumbers();

    int   m_iProc   = c_iProc_Wait;
    int   m_iTarget = 0, m_iNow = 0;
    float m_fCounter = 0;
};
