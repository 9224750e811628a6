#pragma once
#include "engine/Component.hpp"

class task_Number;

// Brings the digits of a score in one after the other, each spinning down from three times its size.
class task_NumberHyouka : public Component {
public:
    static constexpr float FRAME_TAKUMI_NUMBER_IN  = 50;    // for each digit
    static constexpr float FRAME_TAKUMI_NUMBER_OUT = 15;
    static constexpr float TAKUMI_NUMBER_IN_ROTMAX = 1800;    // degrees

    static Ref<task_NumberHyouka> EntryNumerHyouka(Ref<task_Number> compNumber);

    void ReleaseNumerHyouka() { destroy(this); }    // the number stays
    void SetFrameMax(float fFrameMax) { m_clsProc.m_fFrameMax = fFrameMax; }
    void SetRotMax(float fRotMax) { m_clsProc.m_fRotMax = fRotMax; }
    void SetSkipSe_End(bool bSkipSe_End) { m_clsProc.m_bSkipSe_End = bSkipSe_End; }    // no sound when a digit lands
    void SetNumerHyouka_AnimOut() { m_clsProc.m_sProc = FADE_OUT; }
    bool IsNumerHyouka_AnimEnd() const { return m_clsProc.m_sProc == ALL_IN || m_clsProc.m_sProc == ALL_OUT; }

    void frame() override;

private:
    enum : int { START = 0, NEXT_DIGIT = 10, SPIN = 11, ALL_IN = 20, FADE_OUT = 30, WAIT_FADE_OUT = 31, ALL_OUT = 80 };

    struct TASK_NUMER_HYOUKA_PROC {
        int               m_sProc  = START;
        size_t            m_sCnt   = 0;    // the digit that comes in
        float             m_fFrame = 0, m_fFrameMax = FRAME_TAKUMI_NUMBER_IN, m_fRotMax = TAKUMI_NUMBER_IN_ROTMAX;
        bool              m_bSkipSe_End = false;
        float             m_fScale      = 1;    // of a digit at rest
        List<Ref<Object>> m_objNumber_Array;
    };

    void bringDigit();
    void spinDigit();
    void fadeOut();

    TASK_NUMER_HYOUKA_PROC m_clsProc;
};
