/*
 * Runs the play in which pieces of cheese have to cover a pizza. play starts the hand and the
 * floor, then polls the floor's count until CLEAR_MAX is reached, or the time ends while a miss is
 * still seen. The floor throws and counts by itself; isCovered passes its count on to s_ClearNum
 * and the meter.
 */
#include "game/MG/MG039/MG039_Slicer.hpp"

#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG039/scr039_Floor.hpp"
#include "game/MG/MG039/scr039_Hand.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG039_Slicer, inherited<MG_RoutineMain>, CAMERA_PARA_LOOK, CAMERA_MOVE_FRAME, EFF_C_KIRA_FRAME, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS,
        m_scrFloor, m_scrHand, m_scrMeter, OBJ_SMILE);

void MG039_Slicer::InitSet()
{
    constexpr float SIZE_OF_BOWL = 0.75f;    // the kitchen's are larger

    claimItem(foodItem(0), {m_scrFloor->object}, m_scrFloor->object->worldPosition(), vec3(0), vec3(SIZE_OF_BOWL));
}

void MG039_Slicer::setUpStart() { m_scrMeter->SetMaxAndBlink(CLEAR_MAX); }

Routine MG039_Slicer::opening()
{
    m_scrHand->Set_Start();
    co_await until([this] { return m_scrHand->IsEnd(); });
}

Routine MG039_Slicer::play()
{
    m_scrHand->Set_Move();
    m_scrFloor->Set_StartInput(p_Camera, m_scrHand->LOCATER_TOOL);
    // isCovered is asked first, so the count is fresh even when the time has just ended.
    co_await playerTo([this] { return isCovered() || (TimeSystem::isLimitEnd() && m_scrFloor->IsMiss()); });
    if (s_ClearNum < CLEAR_MAX) {    // too late: only the miss is seen to its end
        stopPlay();
        co_await until([this] { return !m_scrFloor->IsMiss(); });
        co_return;
    }

    // This also removes what is in the air, so no further piece can land.
    m_scrFloor->Set_EndInput();
    m_scrHand->Set_Center();
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_LOOK, CAMERA_MOVE_FRAME);
    // The wait is as long as the camera's way, so the smile comes when it arrives.
    co_await frames(CAMERA_MOVE_FRAME);
    OBJ_SMILE->setActive(true);
    springBack(OBJ_SMILE, vec3(0.1f));
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_FRAME);
}

bool MG039_Slicer::isCovered()
{
    s_ClearNum = m_scrFloor->Get_OnCount();
    m_scrMeter->SetTarget(s_ClearNum);
    return s_ClearNum >= CLEAR_MAX;
}

// While a miss is seen nothing can be thrown, so the play is not waiting for the player.
bool MG039_Slicer::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && !m_scrFloor->IsMiss(); }

void MG039_Slicer::stopPlay()
{
    m_scrFloor->Set_EndInput();
    m_scrHand->Set_End();
}
