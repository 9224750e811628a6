// The two blinking arrows that tell that pages can be turned, and turn them. A touch of the book sends them away for a while.
#pragma once
#include "engine/Component.hpp"

class task_CellFade;

class task_BookYaji : public Component {
public:
    Ref<Object> m_objYaji, m_objBack, m_objOn;    // both arrows; each of them

    void EntryYaji(vec3 vec3Pos);
    void SetYaji_In();
    void SetYaji_OutIn();    // it comes back by itself
    void SetYaji_Out();
    void ReleaseYaji() { destroy(object); }

    int GetTouchedWay() const;    // -1: the arrow back has just been touched, 1: the one on, 0: none

    void frame() override;

private:
    enum : int { WAIT_FADE_IN = 10, RESTING = 30, IDLE = 80 };

    void show(bool isShown);

    int                m_iProc  = IDLE;
    float              m_fFrame = 0;
    Ref<task_CellFade> m_compCellFade_Yaji;
};
