#pragma once
#include "engine/Component.hpp"

// Rocks a pan once, towards the player and away.
class task_PanShake_Weak : public Component {
public:
    static constexpr float c_fFrm_Roll    = 30;
    static constexpr float c_fLength_Roll = 2;
    static constexpr float c_fRotate_Roll = -5;    // degrees about x

    static Ref<task_PanShake_Weak> Entry(Ref<Object> addObject, Ref<Object> shakeObject);    // addObject carries the task
    static Ref<task_PanShake_Weak> Entry(Ref<Object> shakeObject) { return Entry(shakeObject, shakeObject); }

    bool IsEnd() const { return m_iProc == c_iProc_End; }
    void Release() { destroy(this); }

    void frame() override;

private:
    enum : int { c_iProc_Start = 0, c_iProc_Shake = 1, c_iProc_End = 99 };

    int         m_iProc    = c_iProc_Start;
    float       m_fCounter = 0;
    Ref<Object> m_objShakeModel;
    vec3        m_vec3InitPosition{0};
};
