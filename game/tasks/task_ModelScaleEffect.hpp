#pragma once
#include "engine/Component.hpp"

NAMED_ENUM(eSCALE_EFFECT_MODE, NONE, ONE, HALF, MAX)    // ONE: out and back. HALF: out, and it stays there

// One pulse of a model's size. A model has one at most; entered again, it begins anew from the size that the model had at first.
class task_ModelScaleEffect : public Component {
public:
    static constexpr float FRAME_DEF = 10;
    static constexpr vec3  VEC_MAX_DEF{1.3f, 0.8f, 1.3f};    // times the model's size

    static Ref<task_ModelScaleEffect> Entry(Ref<Object> in_objModel, bool in_AutoRelease = true);
    static Ref<task_ModelScaleEffect> Entry(Ref<Object> in_objModel, float in_fFrame, vec3 in_vec3Max,
                                            eSCALE_EFFECT_MODE in_eMode = eSCALE_EFFECT_MODE::ONE, bool in_AutoRelease = true);
    static Ref<task_ModelScaleEffect> Get_Component(Ref<Object> in_objModel);

    void Release(bool in_bKill = false, bool in_bScaleReset = true);    // without in_bKill: once the running pulse is over
    void Wait(float in_fFrame) { m_fFrameWait = in_fFrame; }
    void Cancel(float in_fFrame);    // backwards from here, at a pace of so many frames for a whole pulse

    bool  Get_End() const { return m_iProc == ENDED; }
    float Get_Per() const { return m_fFrameMax > 0 ? m_fCount / m_fFrameMax : 1; }
    void  Set_Mode(eSCALE_EFFECT_MODE in_eMode, bool in_bReset);
    void  Set_Per(float in_fPar) { Set_Frame(m_fFrameMax * in_fPar); }
    void  Set_Frame(float in_fFrame);

    void frame() override;

private:
    enum : int { RUNNING = 0, CANCELLING = 10, ENDED = 100 };

    void end();

    int                m_iProc        = RUNNING;
    eSCALE_EFFECT_MODE m_eMode        = eSCALE_EFFECT_MODE::NONE;
    bool               m_bAutoRelease = false;
    vec3               m_vec3Start{1}, m_vec3Max{1};
    float              m_fCount = 0, m_fFrameMax = 0, m_fFrameWait = 0;
    float              m_fCountCancel = 0, m_fFrameCancel = 0;
};
