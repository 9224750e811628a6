#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The kitchen scissors. They begin open.
class tool_scissors_00 : public Tool<tool_scissors_00> {
public:
    Ref<Animator> m_cmpLinkedAnimator;
    Ref<Object>   m_objLinkedCollider_TipSphere;

    void SetColliderActive_TipSphere(bool b) { m_objLinkedCollider_TipSphere->setActive(b); }
    void SetClose() { change(c_iProc_Close, STATE_CLOSED); }
    void SetOpen() { change(c_iProc_Open, STATE_OPEN); }

    void start() override;

private:
    enum : int { c_iProc_None = 0, c_iProc_Open = 1, c_iProc_Close = 2 };
    enum : int { STATE_CLOSED = 1, STATE_OPEN = 2 };    // the animator's "state", which counts the other way round

    void change(int step, int state);

    int m_iProc = c_iProc_None;
};
