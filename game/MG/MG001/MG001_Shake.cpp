#include "game/MG/MG001/MG001_Shake.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include <algorithm>

CONTENT(MG001_Shake);

void MG001_Shake::prepare() { moveCamera(c_fDefCameraDistance, m_cmpMain->m_DefCamera.m_Vec3Pos); }

void MG001_Shake::showMeter()
{
    const auto meter = m_cmpMain->m_objLinkedMeter_Shake;
    meter->Reset();
    meter->SetMaxAndBlink(m_cmpMain->c_iMax_MeterShake, int(c_fShakePowerMax_Const));
    meter->FadeIn(MG_Meter::METER_FADE_DEF);
}

void MG001_Shake::beginPlay()
{
    m_fTargetPosition = m_cmpMain->m_objFrypan->position.z;
    m_cmpMain->m_cmpYaji_Slide->Change(INST_IN);
}

void MG001_Shake::Release()
{
    MG001_Step::Release();
    m_cmpMain->m_objLinkedMeter_Shake->FadeOut(MG_Meter::METER_FADE_DEF);
    m_cmpMain->m_cmpYaji_Slide->Change(INST_OUT);
}

void MG001_Shake::play()
{
    const TPData& finger = ktInput::GetTpDat();
    const auto    arrow  = m_cmpMain->m_cmpYaji_Slide;

    if (!finger.m_bTouchOn) {
        if (std::exchange(m_bFirstTouch, false)) arrow->Change(INST_IN_WAIT);
        m_iMoveFlag = 0;
        return;
    }
    if (ktCommon::chkTPcell(m_cmpMain->m_objLinkedTpChecker))
        arrow->Change(INST_OUT);    // beside the pan a stroke works, too, but the arrow stays
    if (!m_bFirstTouch) {
        m_bFirstTouch = true;
        m_fFirstTp = m_fLastTp = finger.m_vec3Touch.y;
        return;
    }
    follow(finger.m_vec3Touch.y);
    if (m_fShakePower == c_fShakePowerMax_Const) succeed();
}

void MG001_Shake::follow(float height)
{
    const float reach = ktInputLength::ConvF(c_fInputLenMax), wanted = ktInputLength::ConvF(c_fInputPointLenMax);

    if (!m_bAddPoint && (m_fLastTp - m_fFirstTp) * float(m_iMoveFlag) > wanted) {
        m_bAddPoint   = true;
        m_fShakePower = std::min(m_fShakePower + c_fInputLenMax_Const, c_fShakePowerMax_Const);
        m_cmpMain->m_objLinkedMeter_Shake->Set(int(m_fShakePower), 2);
    }

    // The pan goes with the finger: what is up on the screen is away from the player.
    const float within = std::clamp(height, m_fFirstTp - reach, m_fFirstTp + reach);
    const float way    = std::max((within - m_fLastTp) * float(m_iMoveFlag), 0.f) * float(m_iMoveFlag);
    const float home = MG001_Main::c_vec3PanMovePosition.z, limit = m_cmpMain->c_fMoveLimit;
    m_fTargetPosition = std::clamp(m_fTargetPosition - way / c_fInputSavePow, home - limit, home + limit);

    if (height > m_fLastTp && m_iMoveFlag != 1) turnStroke(1);
    else if (height < m_fLastTp && m_iMoveFlag != -1) turnStroke(-1);
    m_fLastTp = height;
}

void MG001_Shake::turnStroke(int way)
{
    m_iMoveFlag = way;
    m_fFirstTp  = m_fLastTp;
    m_bAddPoint = false;
    SoundManager::playSEoneShot(c_seKaesu);
}

void MG001_Shake::physicsStep()
{
    if (!m_bFirstTouch || m_eProc != _PLAY) return;

    float& z = m_cmpMain->m_objFrypan->position.z;
    z        = std::clamp(m_fTargetPosition, z - m_cmpMain->c_fPanShakeSpd, z + m_cmpMain->c_fPanShakeSpd);
}
