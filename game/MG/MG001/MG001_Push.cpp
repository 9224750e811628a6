#include "game/MG/MG001/MG001_Push.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/MG/MG001/MG001_tool_Fryturn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/kitchen/zefaTimer.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>

CONTENT(MG001_Push);

void MG001_Push::prepare()
{
    m_fTurn = m_cmpHumburg->object->angles.y;
    moveCamera(c_fCameraDistance, c_vec3Pos_Camera);
}

void MG001_Push::showMeter()
{
    const auto meter = m_cmpMain->m_objLinkedMeter_Press;
    meter->Reset();
    meter->SetMaxAndBlink(m_cmpMain->c_iMax_MeterPress, int(c_fMaxPower / 10));
    meter->FadeIn(MG_Meter::METER_FADE_DEF);
}

void MG001_Push::beginPlay() { m_cmpMain->m_cmpYaji_Press->Change(INST_IN); }

void MG001_Push::Release()
{
    MG001_Step::Release();
    m_cmpMain->m_objLinkedMeter_Press->FadeOut(MG_Meter::METER_FADE_DEF);
    m_cmpMain->m_cmpYaji_Press->Change(INST_OUT);
    m_cmpHumburg->object->scale = vec3(1);
    if (!m_cmpMain->m_objLinkFryturn->IsWait()) m_cmpMain->m_objLinkFryturn->SetReturn();    // the time was up in the middle of a press
}

void MG001_Push::play()
{
    m_bPushed = ktCommon::chkTPcell(m_cmpHumburg->object);

    switch (m_eGameProc) {
    case _PUSH: press(); break;
    case _PUSH_OVER: overPress(); break;
    case _FAILURE:
        if (m_cmpHumburg->IsBombEnd()) m_eProc = _END;
        break;
    }
}

// ---- Pressing

void MG001_Push::press()
{
    const auto spatula = m_cmpMain->m_objLinkFryturn;
    if (m_bPushed && spatula->IsWait()) spatula->SetMove(m_cmpHumburg);
    if (!spatula->IsPush()) return;

    const auto arrow = m_cmpMain->m_cmpYaji_Press;
    if (m_bPushed) {
        if (m_fPower <= 0) SoundManager::playSE(c_seYakuOneShot);
        arrow->AnimFrame_Pat_Press();
        m_fPower = std::min(m_fPower + c_fAddPower * ktSysDef::ktCOUNT_UP(), c_fMaxPower);
    } else {
        arrow->AnimFrame_Pat_Press_OFF();
        if (m_fPower < c_fMaxPower) m_fPower = std::max(m_fPower - c_fDecPower * ktSysDef::ktCOUNT_UP(), 0.f);
    }
    showPower();
    if (m_fPower < c_fMaxPower) return;

    if (!std::exchange(m_bPreSuccess, true)) m_cmpMain->m_cmpLinkedLightEx->EntryPTLightEx(m_cmpHumburg->object, c_vec3Ofs_LightEx);
    if (!m_bPushed) return letGo();
    arrow->AnimFrame(0, true);    // the hand is up: that is what to do now
    if (countTo(m_fOverCount, c_fOverCntMax)) m_eGameProc = _PUSH_OVER;
}

void MG001_Push::overPress()
{
    if (!m_bPushed) return letGo();

    m_fPower = std::min(m_fPower + c_fAddPower * ktSysDef::ktCOUNT_UP(), 2 * c_fMaxPower);
    if (countRound(m_fOverCounter, c_fBuruBuruTime)) SoundManager::playSE(c_seKaesu);
    m_cmpHumburg->object->angles.y = m_fTurn + c_fBuruBuruRot * fullWave(m_fOverCounter / c_fBuruBuruTime);
    m_cmpMain->m_objLinkedMeter_Press->Set(int(m_fPower / 10), 0);
    if (m_fPower == 2 * c_fMaxPower) burst();
}

void MG001_Push::letGo()
{
    m_cmpHumburg->object->angles.y = m_fTurn;
    m_cmpMain->m_cmpYaji_Press->Change(INST_OUT);
    m_cmpMain->m_objLinkFryturn->SetReturn();
    m_bSuccess = true;
    succeed();
}

void MG001_Push::burst()
{
    m_cmpMain->m_cmpYaji_Press->Change(INST_OUT);
    m_cmpMain->m_objLinkFryturn->SetReturn();
    m_cmpTimer->stop();
    m_cmpHumburg->SetBomb();
    m_eGameProc = _FAILURE;
}

// ---- What is seen of it

void MG001_Push::showPower()
{
    m_cmpMain->m_objLinkFryturn->SetPoint(m_fPower);
    m_cmpMain->m_objLinkedMeter_Press->Set(int(m_fPower / 10), 0);
    squash();
}

void MG001_Push::squash()
{
    const float flat            = c_fSquash * std::min(m_fPower / c_fMaxPower, 1.f);
    m_cmpHumburg->object->scale = {1 + flat, 1 - flat, 1 + flat};
}

void MG001_Push::enjoy()
{
    m_fPower = std::max(m_fPower - c_fDecPower * ktSysDef::ktCOUNT_UP(), 0.f);
    squash();
}

bool MG001_Push::isSettled() { return m_cmpMain->m_objLinkFryturn->IsWait(); }
