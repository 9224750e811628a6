#pragma once
#include "engine/Component.hpp"

class task_ModelCircleJump;

NAMED_ENUM(eTIMING_TOUCH_DIFFICULTY, _00, _01, _02, _MAX)

// A marker that asks for a tap: it drops in from above the screen, pulses while it waits, and flies back up.
class task_TimingTouch : public Component {
public:
    static constexpr float c_fFrm_ForceReturn   = 6;
    static constexpr float c_fRot_WaitDirection = 540;    // degrees of the pulse over the whole wait: three swellings

    static Template<>            Load();
    static Ref<task_TimingTouch> Entry(Ref<Object> res, Ref<Object> parent, vec3 arrive);    // then SetApp(), at once
    static Ref<task_TimingTouch> GetComponent(Ref<Object> obj) { return obj->get<task_TimingTouch>(); }

    void SetApp(eTIMING_TOUCH_DIFFICULTY e);
    void SetApp(float inout, float wait);    // frames of one flight, and of the wait
    void SetForceDisApp();                   // away quickly, without the sound of a miss
    bool IsWait() const { return m_eProc == eTIMING_TOUCH_PROC::_WAIT; }
    bool IsEnd() const { return m_eProc == eTIMING_TOUCH_PROC::_END; }

    void frame() override;

private:
    enum class eTIMING_TOUCH_PROC { _APP = 1, _WAIT = 2, _DIS_APP = 3, _END = 4 };

    void flyTo(vec3 place, float frames);
    bool hasLanded();
    void waitForTap();
    void leave(float frames);

    eTIMING_TOUCH_PROC        m_eProc = eTIMING_TOUCH_PROC::_WAIT;
    vec3                      m_vec3Pos_Init{0}, m_vec3Pos_Arrive{0};
    float                     m_fFrm_InOut = 0, m_fFrm_Wait = 0, m_fCounter = 0;
    Ref<task_ModelCircleJump> m_cmpMove;
};
