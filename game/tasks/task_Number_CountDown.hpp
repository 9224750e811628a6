#pragma once
#include "engine/Component.hpp"
#include "game/core/ktSysDef.hpp"

class task_Number;

// Shows one number after the other, downwards: each grows, ticks, stays and shrinks away.
class task_Number_CountDown : public Component {
public:
    static constexpr float c_fInOutFrame = 12;

    Template<> m_resNumber;    // carries a task_Number

    // appTime: frames of each number, growing and shrinking included. Entry() counts down to 1, on the common 2D layer.
    static Ref<task_Number_CountDown> Entry(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, float appTime);
    static Ref<task_Number_CountDown> EntryCom(Ref<Object> res, Ref<Object> parent, vec3 pos, int start, int end, float appTime,
                                               eSYS_LAYER_DEF layer);

    void Release() { destroy(object); }
    void SetPauseApp(bool flg) { m_bPauseApp = flg; }          // holds the number at its full size
    void SetPauseDisApp(bool flg) { m_bPauseDisApp = flg; }    // lets it go, and shows no other
    void SetScale(float scl) { m_fDefScale = scl; }

    void start() override { makeNumber(); }
    void frame() override;

private:
    enum : int { c_iProcWait = 0, c_iProcApp = 1, c_iProcAppWait = 2, c_iProcDisApp = 3, c_iProcEnd = 99 };

    void makeNumber();
    void grow();
    void shrink();
    void showAt(float size);

    int              m_iProc     = c_iProcWait;
    int              m_iCountNow = 0, m_iCountEnd = 0;
    float            m_fCounter = 0, m_fAppTime = 0, m_fDefScale = 1;
    bool             m_bPauseApp = false, m_bPauseDisApp = false;
    eSYS_LAYER_DEF   m_eLayer = eSYS_LAYER_DEF::eL_2D_COM;
    Ref<task_Number> m_cmpNumber;
};
