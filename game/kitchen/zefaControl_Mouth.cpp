/*
 * Flaps the mouth while talk lasts: a task sets the limit and START, and frame() then starts one
 * flap after another through zefaControl until goesOn() says no.
 */
#include "game/kitchen/zefaControl_Mouth.hpp"
#include "game/core/ktRand.hpp"
#include "game/kitchen/zefaControl.hpp"
#include "game/kitchen/zefaSound.hpp"

CONTENT(zefaControl_Mouth);

bool zefaControl_Mouth::SetTask_ZefaControl_Mouth(float fFrame)
{
    m_fFrameMax = fFrame;
    // A task given during talk starts it over.
    m_iProc     = START;
    return true;
}

void zefaControl_Mouth::frame()
{
    switch (m_iProc) {
    case START:
        m_compZefaControl->SetAnim_ZefaControl_Mouth();
        beginBurst(0);
        m_fFrame = 0;
        m_iProc  = FLAP;
        break;

    case FLAP:
        if (goesOn()) flap();
        else m_iProc = END;
        break;

    case END: m_iProc = IDLE; break;    // the last flap plays out by itself
    }
}

bool zefaControl_Mouth::goesOn()
{
    if (m_fFrameMax == zefaControl::ZEFA_MOUTH_FRAME_NO_END) return true;
    if (m_fFrameMax == zefaControl::ZEFA_MOUTH_FRAME_VOICE) return zefaSound::ZefaIsVoicePlay();

    m_fFrame += ktSysDef::ktCOUNT_UP();
    return m_fFrame < m_fFrameMax;
}

void zefaControl_Mouth::flap()
{
    m_fPakuWait -= ktSysDef::ktCOUNT_UP();
    if (m_fPakuWait > 0 || !m_compZefaControl->IsAnimEnd_Mouth()) return;

    // Counts the flaps that have ended. With m_iPaku_Max at 3, the first two ends start another
    // flap at once; from the third on each has a 51 in 100 chance, and a miss begins the pause.
    if (++m_sPaku_Cnt < m_iPaku_Max || ktRand::ktGetRand(100) < PAKU_GO_ON) m_compZefaControl->SetAnim_ZefaControl_Mouth();
    else beginBurst(PAKU_WAIT_MAX);
}

void zefaControl_Mouth::beginBurst(float afterFrames)
{
    m_fPakuWait = afterFrames;
    m_sPaku_Cnt = 0;
    m_iPaku_Max = PAKU_CNT_MAX + ktRand::ktGetRand(PAKU_CNT_RAND);
}
