// The blinking arrow that tells that pages can be turned. A touch of the book sends it away for a while.
#pragma once
#include "engine/Component.hpp"

class task_CellFade;

class task_BookYaji : public Component {
public:
    Ref<Object> m_objYaji;

    void EntryYaji(vec3 vec3Pos);
    void SetYaji_In();
    void SetYaji_OutIn();    // it comes back by itself
    void SetYaji_Out();
    void ReleaseYaji() { destroy(object); }

    void frame() override;

private:
    enum : int { WAIT_FADE_IN = 10, RESTING = 30, IDLE = 80 };

    void show(bool isShown);

    int                m_iProc  = IDLE;
    float              m_fFrame = 0;
    Ref<task_CellFade> m_compCellFade_Yaji;
};
