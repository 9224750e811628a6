#include "game/MG/MG043/MG043_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG043/MG043_Food.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG043_Main, inherited<MG_RoutineMain>, END_CAMERA_DATA, END_CAMERA_CNT, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS,
        filled(m_resIngred), OBJ_MANAITA, MG_METER);

// ---- Setting up

void MG043_Main::InitSet()
{
    const int variantNo = variant(int(m_resIngred.size()) - 1);
    m_scrFood           = MG043_Food::Entry(object, m_resIngred[variantNo]);
    m_scrFood->Set_Resources(MG_METER, OBJ_MANAITA);

    claimItem(foodItem(variantNo), {m_scrFood->object}, m_scrFood->object->worldPosition());
    claimItem("MENU_GameSelect_Manaita00", {OBJ_MANAITA}, OBJ_MANAITA->worldPosition());
}

// ---- Play

Routine MG043_Main::opening()
{
    springBack(m_scrFood->OBJ_FOOD, SQUASHED);
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    co_return;
}

Routine MG043_Main::play()
{
    m_scrFood->Set_Main();
    co_await until([this] { return m_scrFood->IsEnd(); });

    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await frames(END_CAMERA_CNT);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_WAIT);
}

bool MG043_Main::isWaitingForPlayer() const { return m_scrFood->IsWaiting(); }

void MG043_Main::stopPlay() { m_scrFood->Set_End(); }

void MG043_Main::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(MG_METER->GetTarget(), MG_METER->GetMax())); }
