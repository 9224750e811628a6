// What the kitchen timer and the oven's dial share: they stand hidden around a gauge, grow in, shrink away, and close.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/tasks/task_CellFade.hpp"

// State has IDLE, FADE_IN, FADE_OUT, CLOSE and WAIT_CLOSE.
template <class State> class FadingWidget : public Component {
public:
    Ref<Object> m_PmtObj;    // given by the template: it carries the gauge

    bool  fadeEndCheck() const { return !m_pFade; }
    State getState() const { return m_Stat; }

    // Only sets it up: games call Start(). The factories do this at once, so that their caller can go on in the same frame.
    void start() final
    {
        if (m_Pmt) return;

        m_Pmt   = m_PmtObj->need<MG_Meter>();
        m_Scale = object->scale.x;
        showParts(false);
        setUp();
    }

protected:
    // shownShare: how much of its own size it has when it is there.
    explicit FadingWidget(float shownShare, float fade) : m_Fade(fade), m_ShownShare(shownShare) {}

    virtual void setUp()              = 0;
    virtual void showParts(bool show) = 0;
    virtual void fadedIn()            = 0;
    virtual void fadedOut() {}

    void beginFadeIn(float fade)
    {
        showParts(true);
        object->scale = vec3(m_Scale);
        beginFade(eCELLFADE_MODE::IN, fade, State::FADE_IN);
    }
    void beginFadeOut(float fade) { beginFade(eCELLFADE_MODE::OUT, fade, State::FADE_OUT); }

    // Each frame.
    void stepFade()
    {
        if (m_pFade && m_pFade->Get_End()) std::exchange(m_pFade, {})->ReleaseTask();

        if (m_Stat == State::CLOSE) return beginFade(eCELLFADE_MODE::OUT, m_Fade, State::WAIT_CLOSE);
        if (m_pFade) return;

        if (m_Stat == State::FADE_IN) fadedIn();
        else if (m_Stat == State::WAIT_CLOSE) destroy(this);
        else if (m_Stat == State::FADE_OUT) {
            m_Stat = State::IDLE;
            fadedOut();
        }
    }

    // Its gauge shows nothing, then goes to `target` by itself.
    void rewindGauge(int target, int mode)
    {
        m_Pmt->SetNow(0);
        m_Pmt->Set(target, mode);
        m_Pmt->SetStat(METER_STAT_REDRAW);
    }

    State         m_Stat = State::IDLE;
    Ref<MG_Meter> m_Pmt;
    float         m_Fade;    // frames of the last fade
    float         m_Scale = 1;

private:
    void beginFade(eCELLFADE_MODE mode, float fade, State state)
    {
        if (m_pFade) m_pFade->ReleaseTask();
        m_pFade = task_CellFade::EntryTask(object, eCELLFADE_TYPE::SCALE, mode, fade, 1, m_ShownShare);
        m_Fade  = fade;
        m_Stat  = state;
    }

    const float        m_ShownShare;
    Ref<task_CellFade> m_pFade;
};
