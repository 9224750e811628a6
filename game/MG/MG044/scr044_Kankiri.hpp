// The opener on the can's rim. It is shaken up and down, and tells of each stroke that turns its wheel.
#pragma once
#include "engine/Component.hpp"
#include "game/tasks/task_TouchShakeLoop.hpp"

class MG_Line;
class task_ModelCircleJump;
class task_ModelRecovery;
class tool_kankiri_00;

class scr044_Kankiri : public Component {
public:
    float                SHAKE_ROT_LIMIT = 90;    // degrees off the vertical; what is beyond may be the lid's stroke
    vec3                 JUMP_POS{0, -17, 14};    // from its seat: it lies there at first, and when it has slipped off
    vec3                 LINE_OFS{0};             // to the guide
    Ref<tool_kankiri_00> OBJ_KANKIRI;             // given by the template

    void created() override;

    Ref<task_ModelCircleJump> Set_Start();    // from the table onto the rim

    void Set_Main();    // it may be shaken
    void Set_End();     // no longer
    void Set_ShakeLine(bool in_bActive);
    void Set_MoveOut();    // it hops out of the picture
    void Set_Seat();       // and sits on the rim again

    Ref<task_ModelRecovery> Set_Recovery();    // it slips off, to be dragged back

    bool        Get_Shake();    // in this frame came the stroke that was due
    Ref<Object> Get_Locater() const;

private:
    eTOUCH_SHAKE_LOOP_VEC    m_eShakeVec = eTOUCH_SHAKE_LOOP_VEC::UP;    // due next
    Ref<task_TouchShakeLoop> m_scrShakeLoop;
    Ref<MG_Line>             m_scrMGLine;
    vec3                     m_vec3Seat{0};
};
