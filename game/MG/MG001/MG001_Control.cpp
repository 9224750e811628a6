#include "game/MG/MG001/MG001_Control.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(MG001_Control);

vec3 MG001_Control::timerPlace() const { return m_cmpMain->c_vec3Pos_Timer_Control; }

void MG001_Control::prepare()
{
    m_cmpConroSwitch = MG_Main::stove();
    moveCamera(m_cmpMain->m_Camera_Control.m_fDistance, m_cmpMain->m_Camera_Control.m_Vec3Pos);
}

void MG001_Control::showMeter()
{
    if (m_cmpConroSwitch) m_cmpConroSwitch->SetStart(m_eTargetPower);
}

void MG001_Control::Release()
{
    MG001_Step::Release();
    if (m_cmpConroSwitch && m_cmpConroSwitch->IsPlay()) m_cmpConroSwitch->SetEnd();
}

void MG001_Control::play()
{
    if (!m_cmpConroSwitch) return succeed();    // a kitchen without a switch
    if (!m_cmpConroSwitch->IsPlay()) return;

    sizzle(m_cmpConroSwitch->GetNowPower());
    if (!m_cmpConroSwitch->GetPowerEqual()) return;

    m_cmpConroSwitch->SetPause(true);
    succeed();
}

void MG001_Control::sizzle(_EFF_CONRO_POW_DEF power)
{
    using enum _EFF_CONRO_POW_DEF;

    const SE wanted = power <= _EFF_CONRO_POW_LOW ? c_seYakuLoop_Jaku : power <= _EFF_CONRO_POW_HIGH ? c_seYakuLoop_Chu : c_seYakuLoop_Kyo;
    if (SoundManager::IsPlay(wanted)) return;

    for (const SE loop : {c_seYakuLoop_Jaku, c_seYakuLoop_Chu, c_seYakuLoop_Kyo}) SoundManager::stopSE(loop);
    SoundManager::playLoopSE(wanted);
}
