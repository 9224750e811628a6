#pragma once
#include "engine/Component.hpp"

class task_ModelCircleJump;

// Tosses a pan: up, forward, a flip, and back. There it waits (IsRetEnd) until its owner lets it catch (SetProcCatch).
class task_PanShake_Strong : public Component {
public:
    // addObject carries the task. isFixed: in the physics step, for a pan with a body; its places then count from the parent.
    static Ref<task_PanShake_Strong> Entry(Ref<Object> addObject, Ref<Object> shakeObject, Ref<Object> parent, bool isFixed);
    static Ref<task_PanShake_Strong> Entry(Ref<Object> addObject, Ref<Object> shakeObject, bool isFixed = false);

    bool IsRetEnd() const { return m_iProc == c_iProc_RetEnd; }
    void SetProcCatch();
    bool IsEnd() const { return m_iProc == c_iProc_End; }
    void Release();    // the pan stays where it is

    void physicsStep() override;
    void frame() override;

private:
    enum : int {
        c_iProc_Start  = 0,
        c_iProc_Pull   = 1,
        c_iProc_Push   = 2,
        c_iProc_Tilt   = 3,
        c_iProc_Return = 4,
        c_iProc_RetEnd = 5,
        c_iProc_Catch  = 6,
        c_iProc_End    = 99,
    };
    struct Stage;
    static const Stage PULL, PUSH, TILT, RETURN, CATCH;

    void step();
    void begin(int proc, const Stage& stage);
    void rest(int proc);
    void EntryCircleJump(vec3 offset, float height, float frames);

    int                       m_iProc = c_iProc_Start;
    Ref<task_ModelCircleJump> m_cmpMove;
    Ref<Object>               m_objShake, m_objShakeParent;
    bool                      m_bIsFixed = false;
    vec3                      m_vec3InitPosition{0};
};
