/*
 * Gives access to the measuring bowl's linked parts and starts its emptying. A game calls
 * SetProcPlay_a00() and polls IsEnd(), while frame() watches the animation.
 */
#pragma once
#include "engine/movement/Animator.hpp"
#include "game/Common/tool/Tool.hpp"

// The measuring bowl, which empties itself in one animation.
class tool_bowl_00a : public Tool<tool_bowl_00a> {
public:
    Ref<Animator> m_cmpLinkedAnimator;
    Ref<Object>   m_objLinkedCollider_Around;
    Ref<Object>   m_objLinkedAnimation_a00;    // what tips
    Ref<Object>   m_objLinkedAppPtLocate;      // where it pours

    Ref<Object> GetObjLinkedColliderAround() const { return m_objLinkedCollider_Around; }
    Ref<Object> GetObjLinkedAnimation_a00() const { return m_objLinkedAnimation_a00; }
    Ref<Object> GetObjLinkedAppPtLocate() const { return m_objLinkedAppPtLocate; }
    // False before the first play. It stays true after the end until SetProcPlay_a00() is called
    // again.
    bool        IsEnd() const { return m_iProc == c_iProc_End; }

    void SetActive_ObjLinkedColliderAround(bool on) { m_objLinkedCollider_Around->setActive(on); }
    void SetProcPlay_a00();

    void created() override;
    void frame() override;

private:
    enum : int { c_iProc_Wait = 0, c_iProc_Play_a00 = 1, c_iProc_End = 99 };

    void rewind(float speed);

    int m_iProc        = c_iProc_Wait;
    // Filled in by created(), so SetProcPlay_a00() must not come before that.
    int m_iStateID_a00 = 0;
};
