#include "game/MG/MG004/MG004_FireControl.hpp"
#include "game/MG/MG004/MG004_InNabe.hpp"
#include "game/MG/MG004/MG004_Main.hpp"
#include "game/MG/MG004/MG004_Tbl.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(MG004_FireControl);

void MG004_FireControl::prepare()
{
    m_cmpConroSwitch = MG_Main::stove();
    m_cmpMove        = m_cmpMain->moveCamera(m_cmpMain->c_fCameraMoveLength, m_cmpMain->c_vec3CameraMovePosition, c_fCameraMoveFrame);
    m_iProc          = c_iProc_MoveCameraWait;
}

void MG004_FireControl::frame()
{
    switch (m_iProc) {
    case c_iProc_MoveCameraWait:
        if (!releaseIfEnded(m_cmpMove) || (m_cmpConroSwitch && !m_cmpConroSwitch->IsIdle())) break;
        if (m_cmpConroSwitch) m_cmpConroSwitch->SetStart(m_Order->m_ePower);
        m_iProc = c_iProc_InputWait;
        break;
    case c_iProc_InputWait: watchSwitch(); break;
    case c_iProc_DirectionWait:
        if (countTo(m_fCounter, c_fAppEfPtFrame)) m_iProc = c_iProc_End;
        break;
    }
}

void MG004_FireControl::watchSwitch()
{
    if (m_cmpConroSwitch && !m_cmpConroSwitch->IsPlay()) return;
    if (m_bFailure) {
        if (m_cmpConroSwitch) m_cmpConroSwitch->SetEnd();    // now: after the last miss nobody releases this
        m_iProc = c_iProc_End;
    } else if (!m_cmpConroSwitch || m_cmpConroSwitch->GetPowerEqual()) {
        if (m_cmpConroSwitch) m_cmpConroSwitch->SetPause(true);
        succeed();
        m_cmpMain->praise();
        m_iProc = c_iProc_DirectionWait;
    }
}

void MG004_FireControl::Release()
{
    if (m_cmpConroSwitch && m_cmpConroSwitch->IsPlay()) m_cmpConroSwitch->SetEnd();
    MG004_Command::Release();
}
