#include "game/MG/MG004/MG004_KeepMix.hpp"
#include "engine/movement/Animator.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/MG_PotSpoon.hpp"
#include "game/MG/MG004/MG004_InNabe.hpp"
#include "game/MG/MG004/MG004_Main.hpp"
#include "game/MG/MG004/MG004_Tbl.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"

CONTENT(MG004_KeepMix);

void MG004_KeepMix::prepare()
{
    m_iMixNum = m_Order->m_iMixNum;
    showCount();
    const Ref<Object> meter = m_cmpMain->m_objMeter;
    meter->setActive(true);
    task_CellFade::EntryTask_Kill(meter, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::IN, c_fMeterAppFrame, 1, 1, 0, false);

    m_cmpRoll = ktTouchCheck_Roll::SetTask_Model(object, m_cmpMain->m_cmpNabe->m_cmpSpoon->m_objTpChecker, c_fInputWidth, false);
    m_cmpRoll->ktSetRollCommandRecordFlag(m_cmpMain->c_bHalfRounds);
    m_cmpRoll->ktSetRollCommandYaji(m_cmpMain->m_cmpYaji_Roll);
    m_iProc = c_iProc_InputWait;
}

// The meter shows a count at the second after it.
void MG004_KeepMix::showCount()
{
    ktModelAnim_Mecanim::ChangeAnim_Second(m_cmpMain->m_objMeter->getBelow<Animator>(), 0, 0, float(m_iMixNum + 1));
}

void MG004_KeepMix::frame()
{
    switch (m_iProc) {
    case c_iProc_InputWait:
        if (m_cmpRoll->kt_CheckRollCommand()) endRound();
        break;
    case c_iProc_Direction:
        if (!m_cmpMain->m_cmpNabe->m_cmpSpoon->IsAtRest()) break;
        m_cmpMain->praise();
        m_iProc = c_iProc_EffWait;
        break;
    case c_iProc_EffWait:
        if (countTo(m_fCounter, c_fAppEfPtFrame)) leave();
        break;
    }
}

void MG004_KeepMix::endRound()
{
    --m_iMixNum;
    showCount();
    SoundManager::playSEOnePitch(c_seMazeru, 1 + 0.08f * float(m_Order->m_iMixNum - m_iMixNum));
    if (m_iMixNum > 0) return;

    succeed();
    m_cmpMain->takeIn(*m_Order);
    releaseRoll();
    m_iProc = c_iProc_Direction;
}

void MG004_KeepMix::SetFailure()
{
    m_cmpMain->takeIn(*m_Order);
    releaseRoll();
    leave();
}

void MG004_KeepMix::releaseRoll()
{
    if (m_cmpRoll) std::exchange(m_cmpRoll, {})->ktReleaseRollCommandTask();
}

void MG004_KeepMix::leave()
{
    task_CellFade::EntryTask_Kill(m_cmpMain->m_objMeter, eCELLFADE_TYPE::SCALE, eCELLFADE_MODE::OUT, c_fMeterAppFrame, 1, 1, 0, false);
    m_iProc = c_iProc_End;
}
