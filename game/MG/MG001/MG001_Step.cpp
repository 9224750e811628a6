#include "game/MG/MG001/MG001_Step.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/MG001/MG001_Humburg.hpp"
#include "game/MG/MG001/MG001_Main.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/core/ktSystem.hpp"
#include "game/kitchen/zefaTimer.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

void MG001_Step::Initialize(Ref<MG001_Main> in_cmpMain, float in_fTimeMax)
{
    m_cmpMain    = in_cmpMain;
    m_cmpHumburg = in_cmpMain->m_cmpHumburg;
    m_cmpTimer   = in_cmpMain->m_objLinkedMeter_Timer;

    m_cmpTimer->reset();
    m_cmpTimer->setFrame(int(in_fTimeMax));
    m_cmpTimer->object->position = timerPlace();
    prepare();
}

vec3 MG001_Step::timerPlace() const { return m_cmpMain->c_vec3Pos_Timer; }

// One that has rung leaps away by itself.
void MG001_Step::Release()
{
    if (!IsTimeOver()) m_cmpTimer->fadeOut();
}

void MG001_Step::frame()
{
    if (ktSystem::GetPause()) return;    // there every held finger seems to be lifted

    switch (m_eProc) {
    case _CAMERA_MOVE:
        if (!releaseIfEnded(m_clsMoveCamera) || !isPrepared()) break;
        m_cmpTimer->fadeIn();
        showMeter();
        m_eProc = _APP_METER;
        break;

    case _APP_METER:
        if (!m_cmpTimer->fadeEndCheck()) break;
        beginPlay();
        m_eProc = _PLAY;
        break;

    case _PLAY:
        m_cmpTimer->m_bTimerAnim = isWaitingForPlayer();
        if (!m_cmpTimer->endCheck() || !isWaitingForPlayer()) return play();
        m_cmpTimer->animation();
        m_eProc = _TIME_OVER;
        break;

    case _SUCCESS:
        enjoy();
        if (countTo(m_fHeartWaitCounter, c_fWaitCountMax) && isSettled()) m_eProc = _END;
        break;
    }
}

void MG001_Step::moveCamera(float distance, vec3 place)
{
    const auto camera = ktModel_CameraMain::Get_clsCamera();
    const auto now    = ktMoveCamera::GetCameraData(camera);
    const vec3 turn   = m_cmpMain->m_DefCamera.m_Vec3Rot;
    if (now.m_fDistance == distance && now.m_Vec3Pos == place && now.m_Vec3Rot == turn) return;

    m_clsMoveCamera = ktMoveCamera::Entry(camera, distance, place, turn, c_fCameraMoveFrame);
}

void MG001_Step::succeed()
{
    m_cmpTimer->stop();
    MG_Main::markRight(m_cmpHumburg->object)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    m_eProc = _SUCCESS;
}
