// A clam that lies open on the tray. A flick towards the bowl sends its meat there; a slow one only squashes it, a very fast one throws it
// out of the kitchen.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG_Line;
class ktTouchCheck_SpdLine;
enum class eTPSPEED_SIMPLE;

class MG302_Ingred : public MG_Helper {
public:
    // Frames are 60ths of a second.
    static constexpr float c_fRot_Input = 90;             // of the flick
    List<float>            c_fSpd_Slow{666, 666, 666};    // the slowest that is good, in pixels a second, on each rank
    float                  c_fHeight_App = 10, c_fFrm_App = 30;
    vec3                   c_vec3Pos_InitAdjust{0, 0, 30};    // it hops in from there, and its shell leaves that way
    vec3                   c_vec3Scl_Tween00{1.5f, 0.5f, 1};
    float                  c_fSecond_Tween00 = 0.2f;
    float                  c_fHeight_Fast = 20, c_fFrm_Fast = 60;
    vec3                   c_vec3Pos_FastAdjust{0, 0, -60};    // past the bowl
    float                  c_fFrm_Back = 14, c_fFrm_Stick = 15, c_fFrm_Slide = 30;
    vec3                   c_vec3Pos_Glass{0, 0.5f, 40};    // before the camera
    float                  SLIDE         = 10;
    float                  c_fFrm_Escape = 30;
    float                  m_fMaxLength = 1.2f, STRETCH = 0.4f;    // the meat gives way to the finger so far

    // Given by the template.
    Ref<Object> m_objMeat, m_objShell;
    Ref<Object> m_objFace;    // of the meat, when it was thrown

    static Ref<MG302_Ingred> Entry(Template<MG302_Ingred> in_res, Ref<Object> in_objSeat, Ref<MG_Line> in_cmpMGLine);

    void SetProcApp(float in_fWait);    // it hops onto its seat, and can be flicked
    void SetProcWaitInput();            // it can be flicked
    void SetProcSlow();
    void SetProcFast();
    void SetPause(bool in_bPause);    // it cannot
    void Set_End() override;

    void        SetShellEscape();    // it snaps shut, and slides away
    Ref<Object> TakeMeat(Ref<Object> in_objParent);
    void        SetClap();    // the shells applaud like castanets

    bool            IsWaitInput() const { return bool(m_cmpInputSpd); }
    bool            IsEndInput() const;
    eTPSPEED_SIMPLE GetInputResult() const { return m_eResult; }

private:
    Routine func_App(float wait);
    Routine func_WaitInput();
    Routine func_Slow();
    Routine func_Fast();
    Routine func_Escape();

    bool hasFlicked();
    void stretch();
    void releaseInput();

    eTPSPEED_SIMPLE           m_eResult{};
    Ref<ktTouchCheck_SpdLine> m_cmpInputSpd;
    Ref<MG_Line>              m_cmpMGLine;
    bool                      m_bPause = false, m_bFirstTouch = false;
    vec3                      m_vec3Pos_FirstTouch{0};
};
