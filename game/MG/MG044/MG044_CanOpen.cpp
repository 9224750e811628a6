#include "game/MG/MG044/MG044_CanOpen.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/MG044/scr044_Food.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG044_CanOpen, inherited<MG_RoutineMain>, EFF_C_KIRA_WAIT, END_CAMERA_DATA, END_CAMERA_CNT, filled(m_resIngreds));

void MG044_CanOpen::InitSet()
{
    constexpr int CAN_ITEM = 1;    // both variants open the same can

    m_scrFood = scr044_Food::Entry(object, m_resIngreds[variant(int(m_resIngreds.size()) - 1)]);
    claimFood(CAN_ITEM, m_scrFood->OBJ_GROUP);
}

Routine MG044_CanOpen::opening()
{
    m_scrFood->Set_Start();
    co_await until([this] { return m_scrFood->IsEnd(); });
}

Routine MG044_CanOpen::play()
{
    m_scrFood->Set_Main();
    co_await until([this] { return m_scrFood->IsEnd(); });
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    sparkle();
    co_await frames(EFF_C_KIRA_WAIT);
}

bool MG044_CanOpen::isWaitingForPlayer() const { return m_scrFood->IsWaiting(); }

void MG044_CanOpen::stopPlay() { m_scrFood->Set_End(); }

void MG044_CanOpen::ResultSet() { _GameMainCommon::GameResult(m_scrFood->Get_Score()); }
