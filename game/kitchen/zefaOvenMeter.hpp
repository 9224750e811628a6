// The oven's dial: the player starts a needle, and tries to stop it in the sector. Angles are degrees, clockwise from the top.
#pragma once
#include "engine/Component.hpp"
#include "game/core/defineApl.hpp"
#include "game/kitchen/FadingWidget.hpp"

class MG_MeterIcon;
class task_ModelInOut;
class zefaOvenMeterButton;

enum class ZEFA_OVEN_METER_STATE { IDLE, FADE_IN, FADE_OUT, EXECUTE, CLOSE, WAIT_CLOSE, END, MAX };
enum class ZEFA_OVEN_METER_RESULT { GOOD, NORMAL_LOW, NORMAL_OVER, BAD_LOW, BAD_OVER, MAX };    // in the order of a gauge's faces

class zefaOvenMeter : public FadingWidget<ZEFA_OVEN_METER_STATE> {
public:
    static constexpr float s_MeterScale = 0.75f;
    static constexpr float MaxTarget    = 100;    // such an area would be half the dial
    static constexpr float AREA_MAX     = 75;
    static constexpr float NORMAL_ROT   = 22.5f;    // so far beside the sector still does

    // Given by the template.
    Ref<Object> m_StartButton, m_StopButton;
    float       m_Frm     = 10;    // seconds for a turn
    float       m_Target  = 0;     // the area
    float       m_BaseRot = 0;     // the sector's middle
    bool        m_BlinkF  = true;

    zefaOvenMeter() : FadingWidget(s_MeterScale, 0.2f) {}

    // It is made hidden. The layer is that of its face.
    static Ref<zefaOvenMeter> EntryOvenMeter(Ref<Object> obj, float frm, float x, float y, float z, float area, float rot);
    static Ref<zefaOvenMeter> EntryOvenMeter(Ref<Object> obj, eSYS_LAYER_DEF eLayer, float frm, float x, float y, float z, float area,
                                             float rot, float fade, float scale);
    static Ref<zefaOvenMeter> Entry_Main(Ref<Object> obj, eSYS_LAYER_DEF eLayer, float frm, float x, float y, float z, float area,
                                         float rot, float fade, float scale, bool blink);

    void fadeIn(float fade = defineApl::TIMER_FADE);
    void fadeOut(float fade = defineApl::TIMER_FADE);
    void reset();    // for another try; the needle stays where it is
    void close();
    void release();

    void Start();
    void stop();
    void buttonMessage(bool starts) { starts ? Start() : stop(); }

    void setFrame(float seconds);    // not while the needle runs
    void setMovePos(float degrees);
    void setBaseRotAndWide(float rot, float wide);
    void setBlink(bool blink);

    bool                   isStop() const { return m_bStop; }    // from the stop to the next start
    bool                   endCheck() const { return m_Stat == END; }
    float                  getMeterWide() const { return m_Target; }
    float                  getMeterPos() const;    // the needle, from the sector's middle: 0 to 360
    ZEFA_OVEN_METER_RESULT getResult() const;

    void frame() override;
    void destroyed() override { releaseHint(); }

private:
    using enum ZEFA_OVEN_METER_STATE;

    void setUp() override;
    void showParts(bool show) override;
    void fadedIn() override;
    void fadedOut() override { removeFace(); }

    void run();
    void enableButtons(bool startOn, bool stopOn);
    void setBlinking(bool on);
    void showFace();
    void removeFace();
    void showHint();
    void releaseHint();

    Ref<zefaOvenMeterButton> m_Start, m_Stop;
    Ref<Object>              m_Base, m_Movement;    // sector and needle
    vec3                     m_HomePos{0};          // in the world: where it slides to

    float m_MovementRot = 0;
    float m_sCnt        = 0;    // seconds since the last tick
    bool  m_bStop       = false;

    eSYS_LAYER_DEF       m_eLayer = eSYS_LAYER_DEF::eL_2D_COM;
    Ref<MG_MeterIcon>    m_pIconObj;
    Ref<Object>          m_pIcon;
    int                  m_IconNo = -1;
    Ref<task_ModelInOut> m_pComIcon;
    bool                 m_bIconDisp = true;    // the hint has been given
};
