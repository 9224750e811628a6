/*
 * Brings in food, knife and hand, then turns taps into chops until the meter is full. A chop
 * starts the hand, the knife and the food together, and the share returned by the food sets the
 * meter. The meter both ends the play and supplies the grade, so a round that stops early is
 * graded on the chops made so far.
 */
#include "game/MG/MG025/MG025_SupereChop.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG025/scr025_Food.hpp"
#include "game/MG/MG025/scr025_Hotyo.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG025_SupereChop, inherited<MG_RoutineMain>, MENU_POS_SET, EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, EFF_C_KIRA_WAIT, END_CAMERA_DATA,
        END_CAMERA_CNT, filled(p_FileData), RES_HOTYO, RES_HAND, OBJ_MANAITA, MG_METER);

void MG025_SupereChop::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    m_scrFood           = scr025_Food::Entry(object, p_FileData[variantNo]);

    claimItem(foodItem(variantNo), {}, MENU_POS_SET);
    claimItem("MENU_GameSelect_Manaita00", {OBJ_MANAITA}, OBJ_MANAITA->worldPosition());
}

Routine MG025_SupereChop::opening()
{
    RES_HOTYO->Set_Start();
    RES_HAND->Set_Start();
    SoundManager::playSEone(SE::SE_HOTDOG_TE_UGOKASU);
    co_await m_scrFood->func_Start();
    co_await until([this] { return RES_HOTYO->IsEnd(); });
}

Routine MG025_SupereChop::play()
{
    while (!MG_METER->IsMax()) {
        // A tap made during a chop is kept by the knife and starts the next one at once. The wait
        // for IsEnd below keeps two chops from overlapping.
        co_await playerTo([this] { return RES_HOTYO->Get_Touch(); });
        Set_Chop();
        co_await until([this] { return RES_HOTYO->IsEnd(); });
    }
    RES_HOTYO->Set_Out();
    RES_HAND->Set_Out();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await m_scrFood->func_Leap();
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS);
    co_await frames(EFF_C_KIRA_WAIT);
}

void MG025_SupereChop::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(MG_METER->GetTarget(), MG_METER->GetMax())); }

void MG025_SupereChop::Set_Chop()
{
    RES_HAND->Set_Chop();
    RES_HOTYO->Set_Chop();
    // The cast drops the fraction: with a maximum of 100 and 30 chops, the first chop gives 3.
    MG_METER->SetTarget(int(float(MG_METER->GetMax()) * m_scrFood->Set_Chop()));
}
