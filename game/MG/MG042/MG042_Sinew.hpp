// A sinew in the meat. The knife shows where it lies; then it is hidden, and wants a stroke across it.
#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

class MG_Line;
class ktTouchCheck_Line;

class MG042_Sinew : public Component {
public:
    // The knife's way, in the sinew's own space, and its time in 60ths of a second.
    vec3  HOTYO_POS_START{0, -1.2f, -1.5f}, HOTYO_POS_END{0, -1.2f, 1.5f};
    vec3  HOTYO_ROT{0, 90, -15};
    float HOTYO_MOVE_FRAME = 20;
    float HOTYO_FADE_FRAME = 20;

    int LINE_OFS = 25;    // pixels from the middle to where a stroke begins
    SE  SE_CUT   = SE::SE_SLIDE_GIRI_SLIDE;

    // Given by the template.
    Ref<Object> OBJ_SINEW;    // seen when it is cut
    Template<>  RES_TOOL_HOTYO;

    static Ref<MG042_Sinew> Entry(Ref<Object> in_objLocater, Template<MG042_Sinew> in_res, float in_fRot);

    Routine func_Start();      // the knife shows it
    Routine func_FadeOut();    // ... and it is to be remembered
    Routine func_Cut();

    void  Set_Input();    // from now on it answers to strokes
    void  Set_Reset();
    bool  Get_Command() const;
    bool  IsCut() const { return m_bCut; }
    float GetStrokeAngle() const { return m_fSinewRot - 90; }    // on the screen; the opposite way does as well

    void Set_Line(bool in_bShow);

private:
    Routine func_Pass();

    float                        m_fSinewRot = 0;
    bool                         m_bCut      = false;
    Ref<Object>                  m_objHotyo;
    Ref<MG_Line>                 m_scrMark, m_scrMGLine;    // where it lies, and how it is cut
    List<Ref<ktTouchCheck_Line>> m_scrTouchLine;            // to and fro
};
