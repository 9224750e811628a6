// The kitchen timer. Its face fills as the time passes; it rings from half time on, shakes in the last quarter, and leaps away at the end.
// A game goes: reset, setFrame, fadeIn (which starts it), endCheck in every frame, stop, fadeOut.
#pragma once
#include "engine/Component.hpp"
#include "game/core/defineApl.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"
#include "game/kitchen/FadingWidget.hpp"

class task_ModelCircleJump;

enum class ZEFA_TIMER_STATE { IDLE, FADE_IN, FADE_OUT, EXECUTE, CLOSE, WAIT_CLOSE, END, BOYON, MAX };    // BOYON: the leap

class zefaTimer : public FadingWidget<ZEFA_TIMER_STATE> {
public:
    static constexpr float SE_CNT   = 0.1f;                            // seconds from tick to tick
    static constexpr float c_fFrame = ktSysDef::_FPS_UPDATE * 0.5f;    // of the leap

    // Given by the template.
    Ref<Object> m_pBell, m_pLeg;
    bool        m_bTimerAnim = true;    // it leaps away
    float       m_Frm        = 10;      // seconds
    int         m_Mode       = 2;       // of its gauge
    int         m_BlinkF     = 0;

    zefaTimer() : FadingWidget(1, 4) {}

    // It is made hidden, on the layer of its template.
    static Ref<zefaTimer> Entry_Main(Ref<Object> obj, eSYS_LAYER_DEF eLayer, float frm, int mode, float x, float y, float z, float fade,
                                     float scale, int blinkF);
    static Ref<zefaTimer> Entry_Main(eSYS_LAYER_DEF eLayer, int, float frm, int mode, float x, float y, float z, float fade, float scale,
                                     int blinkF)
    {
        return Entry_Main(Ref<Object>(), eLayer, frm, mode, x, y, z, fade, scale, blinkF);
    }

    // Either of the two, without its last parameter.
    static Ref<zefaTimer> zefaTimerMeter(auto... given) { return Entry_Main(given..., 0); }
    static Ref<zefaTimer> zefaTimerMeterBlink(auto... given) { return Entry_Main(given..., 1); }

    void reset();
    void setFrame(int seconds);    // not while it runs
    void fadeIn(float fade = defineApl::TIMER_FADE);
    void Start();    // without growing in
    void stop();
    void fadeOut(float fade = defineApl::TIMER_FADE);

    virtual bool endCheck() const { return m_Stat == END || m_Stat == BOYON; }
    float        getTimerMeter() const { return m_Target; }    // seconds gone by

    void animation();    // the leap, when the time is up
    void AnimationCancel() { m_bTimerAnim = false; }

    // Both let a leap come to its end first.
    void close();
    void release();

    void frame() override;
    void destroyed() override { setTicking(QUIET); }

protected:
    using enum ZEFA_TIMER_STATE;

    static Ref<Object> copyTemplate(Ref<Object> parent, vec3 place, float scale);
    void               enter(float frm, int mode, float fade, int blinkF);

    void         setUp() override;
    virtual void beginRun() { m_Stat = EXECUTE; }
    virtual void run();

private:
    enum Ticking { QUIET, CALM, URGENT };

    void showParts(bool show) override;
    void fadedIn() override { beginRun(); }

    void setTicking(Ticking ticking);
    void tick();
    void allReset();
    void leap();
    void comeBack();

    float   m_Target  = 0;
    Ticking m_Ticking = QUIET;
    float   m_TickCnt = 0;    // seconds since the last one

    Ref<task_ModelCircleJump> m_pMoveTask;
    float                     m_Rot      = 0;    // degrees a frame
    bool                      m_bRelease = false, m_bAway = false;
    vec3                      m_HomePos{0}, m_HomeRot{0};
};

// For a screen that several players share: it runs in its own player's turn, and stays in its place.
class zefaTimer_Multi : public zefaTimer {
public:
    zefaTimer_Multi() { m_bTimerAnim = false; }

    static Ref<zefaTimer_Multi> Entry_Main(Ref<Object> obj, eSYS_LAYER_DEF eLayer, float frm, int mode, float x, float y, float z,
                                           float fade, float scale, int blinkF);
    static Ref<zefaTimer_Multi> zefaTimerMeter(auto... given) { return Entry_Main(given..., 0); }
    static Ref<zefaTimer_Multi> zefaTimerMeterBlink(auto... given) { return Entry_Main(given..., 1); }

    bool endCheck() const override;
    int  getFrame() const { return int(m_Frm); }
    void AnimationEnable() { m_bTimerAnim = true; }

private:
    void setUp() override;
    void beginRun() override;
    void run() override;

    MGMULTI_NO_DEF m_Multi_No = MGMULTI_NO_DEF::NONE;
};
