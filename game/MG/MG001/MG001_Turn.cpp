#include "game/MG/MG001/MG001_Turn.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include <algorithm>

CONTENT(MG001_Turn);

using enum _eMG001_PAN_HIT_DEF;

static constexpr float SNAP_FRAMES[] = {12, 12, 8.4f, 4.8f, 3.6f, 3};    // 50ths of a second, by eTPSPEED

void MG001_Turn::prepare()
{
    m_cmpPanCollision = m_cmpMain->m_cmpPanCollision;
    moveCamera(c_fMoveCameraDistance, m_cmpMain->m_DefCamera.m_Vec3Pos);
    m_clsMove = m_cmpMain->movePan(c_vec3PanMovePosition);
}

bool MG001_Turn::isPrepared()
{
    m_eStartHit = m_cmpPanCollision->GetHit();
    return releaseIfEnded(m_clsMove) && m_eStartHit != _NONE;
}

void MG001_Turn::beginPlay()
{
    m_cmpHumburg->AddBurnLv(m_eStartHit == _MEAT_SURFACE);

    m_clsInputLine = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(object, m_cmpMain->m_objLinkedSpdChecker, c_fChkRotate, false);
    m_clsInputLine->SetStartSpdCheck();
}

void MG001_Turn::Release()
{
    MG001_Step::Release();
    showArrows(false, false);
    if (m_clsInputLine) m_clsInputLine->ktReleaseLineCommandTask();
    m_cmpMain->movePan(c_vec3PanMovePosition);    // it may still be tipped
}

void MG001_Turn::showArrows(bool tilting, bool flicking)
{
    m_cmpMain->m_cmpYaji_S->Change(tilting ? INST_IN : INST_OUT);
    m_cmpMain->m_cmpYaji_Speed->Change(flicking ? INST_IN : INST_OUT);
}

float MG001_Turn::panAngle() const { return m_cmpMain->m_objFrypan->angles.x; }

void MG001_Turn::play()
{
    switch (m_eGameProc) {
    case _TILT: awaitFlick(); break;
    case _RETURN:
        if (!releaseIfEnded(m_clsMove)) break;
        if (m_cmpMain->c_bSureFlight) m_cmpHumburg->aimFlight(m_eTpSpeed == eTPSPEED::MAX ? c_iHalfTurns_Max : c_iHalfTurns);
        m_eGameProc = _WAIT;
        break;
    case _WAIT: watchFlight(); break;
    }
}

// ---- Tipping the pan

void MG001_Turn::awaitFlick()
{
    if (m_cmpPanCollision->GetHit() == _NONE) {    // it has left the pan's floor by itself
        showArrows(false, false);
        m_fWaitCounter = c_fWaitFrame;
        m_eGameProc    = _WAIT;
        return;
    }

    const bool isTipped = panAngle() > 180, isFarEnough = isTipped && panAngle() <= c_fPanRotateXLimit_InstLine;
    showArrows(!isFarEnough, isFarEnough);

    if (!isTipped) m_clsInputLine->ktCheckLineRestart();
    else if (m_clsInputLine->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND) snapLevel(m_clsInputLine->GetCommandSpd());
}

void MG001_Turn::tilt()
{
    const TPData& finger = ktInput::GetTpDat();
    if (!finger.m_bTouchOn) m_bTouched = false;
    else if (!m_bTouched && ktCommon::chkTPcell(m_cmpMain->m_objLinkedSpdChecker)) {
        m_bTouched      = true;
        m_fSavePosition = finger.m_vec3Touch.y;
    }
    if (!m_bTouched) return;

    const float way     = finger.m_vec3Touch.y - m_fSavePosition;
    const float forward = way / ktInputLength::ConvF(c_fInputRotateXLimit) * c_fPanRotLimit_Front;
    const float back    = way / ktInputLength::ConvF(c_fPanRotSpdMax) * c_fPanRotLimit_Back;

    const float now  = panAngle() > 180 ? panAngle() - 360 : panAngle();
    const float next = now - (way > 0 ? forward : back) * c_fTiltPow * frameTime();

    m_cmpMain->m_objFrypan->angles.x = std::clamp(next, c_fPanRotateXLimit - 360, c_fPanRotLimit_Back);
}

// ---- The throw

void MG001_Turn::snapLevel(eTPSPEED speed)
{
    m_eTpSpeed = panAngle() <= c_fRot_InputSupport ? std::max(speed, eTPSPEED::FAST) : speed;

    m_cmpHumburg->holdStill();
    m_clsMove = m_cmpMain->movePan(c_vec3PanMovePosition, SNAP_FRAMES[int(m_eTpSpeed)]);
    SoundManager::playSE(c_sePanReturn);

    showArrows(false, false);
    m_fWaitCounter = 0;
    m_eGameProc    = _RETURN;
}

void MG001_Turn::watchFlight()
{
    followFood();

    const _eMG001_PAN_HIT_DEF hit = m_cmpPanCollision->GetHit();
    if (!countTo(m_fWaitCounter, c_fWaitFrame) || hit == _NONE) return;
    if (hit != m_eStartHit || m_bIsModeExClear) return succeed();

    m_clsInputLine->ktCheckLineRestart();
    m_bTouched  = false;
    m_eGameProc = _TILT;
}

void MG001_Turn::followFood()
{
    const auto& home  = m_cmpMain->m_DefCamera;
    const float above = std::max(m_cmpHumburg->object->worldPosition().y - c_fHeightLimitMin, 0.f);
    ktMoveCamera::Entry_Kill(ktModel_CameraMain::Get_clsCamera(), c_fMoveCameraDistance + above, home.m_Vec3Pos + vec3(0, 1.5f * above, 0),
                             home.m_Vec3Rot);
}

void MG001_Turn::physicsStep()
{
    if (m_eProc < _PLAY) m_cmpHumburg->holdStill();
    if (m_eProc != _PLAY) return;

    if (m_eGameProc == _TILT) tilt();
    if (m_cmpPanCollision->GetHit() == _NONE) m_cmpHumburg->keepTurning(c_fAngVelocity_Help);
    m_bIsModeExClear |= m_cmpMain->IsModeEx() && m_cmpHumburg->IsCheckerUp() == (m_eStartHit == _MEAT_SURFACE);
}
