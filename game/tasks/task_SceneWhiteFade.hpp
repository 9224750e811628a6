#pragma once
#include "engine/Component.hpp"

class task_CellFade;

// Fades the scene in from white or out to white. A running fade turns round where it is.
class task_SceneWhiteFade : public Component {
public:
    static constexpr float FADE_FRAME_IN = 16, FADE_FRAME_OUT = 12;
    static constexpr float FADE_PAR_IN = 0, FADE_PAR_OUT = 1;    // the board's alpha

    enum Status : int { IDLE = 0, FADING = 1, FINISHED = 2 };
    enum Mode : int { NO_FADE = 0, FADE_IN = 1, FADE_OUT = 2 };

    static void                     Load_File();    // before the first one starts
    static void                     Release_File();
    static Ref<task_SceneWhiteFade> Entry_Task(Ref<Object> in_objAdd, bool in_bStartFade);

    void   Start_FadeIn() { begin(FADE_IN, FADE_FRAME_IN); }
    void   Start_FadeOut() { begin(FADE_OUT, FADE_FRAME_OUT); }
    Status Get_FadeStatus() const { return m_eStatus; }
    Mode   Get_FadeMode() const { return m_eMode; }    // NO_FADE again once all is white

    void start() override;
    void frame() override;

private:
    void begin(Mode mode, float frames);

    static inline Ref<Object> in_preFadeBoad;

    bool               m_bStart     = false;
    Status             m_eStatus    = IDLE;
    Mode               m_eMode      = NO_FADE;
    float              m_fFadeFrame = 0;
    Ref<Object>        m_objFadeBoad;
    Ref<task_CellFade> m_taskCellFade;
};
