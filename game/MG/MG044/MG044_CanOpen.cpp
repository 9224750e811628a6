#include "game/MG/MG044/MG044_CanOpen.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/MG044/scr044_Food.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG044_MG_DATA, filled(m_resFood), m_eBicha);
CONTENT(MG044_CanOpen, inherited<MG_RoutineMain>, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, END_CAMERA_DATA, END_CAMERA_CNT,
        filled(m_resIngreds));

void MG044_CanOpen::InitSet()
{
    Set_Script();
    claimFood(variant(int(m_resIngreds.size()) - 1), m_scrFood->OBJ_GROUP);
}

void MG044_CanOpen::Set_Script() { m_scrFood = scr044_Food::Entry(object, data().m_resFood[s_ClearNum], data().m_eBicha); }

Routine MG044_CanOpen::opening()
{
    m_scrFood->Set_Start();
    co_await until([this] { return m_scrFood->IsEnd(); });
}

Routine MG044_CanOpen::play()
{
    for (;;) {
        m_scrFood->Set_Main();
        co_await until([this] { return m_scrFood->IsEnd(); });
        if (++s_ClearNum == std::ssize(data().m_resFood)) break;

        markRight(m_scrFood->object);
        m_scrFood->Set_MoveOut();
        co_await until([this] { return m_scrFood->IsEnd(); });
        destroy(m_scrFood->object);
        Set_Script();
        co_await dropIn(m_scrFood->object);
        co_await opening();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_WAIT);
}

bool MG044_CanOpen::isWaitingForPlayer() const { return m_scrFood->IsWaiting(); }

void MG044_CanOpen::stopPlay() { m_scrFood->Set_End(); }

void MG044_CanOpen::ResultSet()
{
    const int cans = int(data().m_resFood.size());
    _GameMainCommon::GameResult(cans > 1 ? gradeByThirds(s_ClearNum, cans) : m_scrFood->Get_Score());
}
