/*
 * Leads through the potatoes one by one: Set_Script brings in a potato and its tray, the press
 * works until it has cut, the sticks fall, and the round is counted. Press, potato and tray run
 * their own movements; here they are started and waited for. Trays stay in m_scrBat after they
 * have left, because func_End calls them all back.
 */
#include "game/MG/MG267/MG267_PotatoCutter.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/MG267/scr267_Bat.hpp"
#include "game/MG/MG267/scr267_Cutter.hpp"
#include "game/MG/MG267/scr267_Food.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG267_PotatoCutter, inherited<MG_RoutineMain>, FRY_FRAME_NORMAL, EFF_HART_FRAME, NEXT_FRAME, CAMERA_PARA_END, CAMERA_FRAME_END,
        EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, filled(BAT_POS_END), MENU_POS_SET, p_ToolObj, p_FileData, RES_BAT);

void MG267_PotatoCutter::InitSet()
{
    claimItem(foodItem(variant(0)), {}, MENU_POS_SET);
    claimItem("MENU_GameSelect_p_cutter_00_00", {p_ToolObj->object}, p_ToolObj->object->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG267_PotatoCutter::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await Set_Script();
}

Routine MG267_PotatoCutter::Set_Script()
{
    m_scrFood = scr267_Food::Entry(p_ToolObj, p_FileData);
    m_scrFood->Set_Start();
    // The tray starts at frame 15 and slides for 20, so it stands at 35, before the potato's hop
    // of 40 is over. Hence only the potato is waited for.
    co_await frames(NEXT_FRAME);
    m_scrBat.push_back(scr267_Bat::Entry(object, RES_BAT));
    m_scrBat.back()->Set_Start();
    co_await until([this] { return m_scrFood->IsEnd(); });
}

Routine MG267_PotatoCutter::play()
{
    while (true) {
        p_ToolObj->Set_Main();
        co_await playerTo([this] { return p_ToolObj->IsEnd(); });

        // The potato destroys itself here, so m_scrFood is not to be used again until Set_Script
        // has replaced it.
        m_scrFood->Set_MoveOut(m_scrBat.back()->object);
        co_await frames(FRY_FRAME_NORMAL);
        MG_Count::plusMgCnt();
        markBelow(m_scrBat.back()->object);
        co_await frames(EFF_HART_FRAME);
        // Leaves before the press goes up and the tray slides out: after the third potato both
        // wait for func_End.
        if (++s_ClearNum == CLEAR_MAX) break;

        p_ToolObj->Set_Return();
        m_scrBat.back()->Set_MoveOut();
        co_await Set_Script();
    }
    co_await func_End();
}

// The press makes room, and all trays come to be looked at.
Routine MG267_PotatoCutter::func_End()
{
    p_ToolObj->Set_MoveOut();
    ktMoveCamera::Entry_Kill(p_Camera, CAMERA_PARA_END, CAMERA_FRAME_END);
    for (int number = 0; number < std::ssize(m_scrBat); ++number) m_scrBat[number]->Set_Last(inTurn(BAT_POS_END, number), CAMERA_FRAME_END);
    co_await frames(CAMERA_FRAME_END);
    sparkle(EFF_C_KIRA_SIZE)->SetDispFace();
    co_await frames(EFF_C_KIRA_WAIT);
}

// While the press plays its own movements, the player is not being waited for.
bool MG267_PotatoCutter::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && !p_ToolObj->IsDirection(); }

void MG267_PotatoCutter::stopPlay() { p_ToolObj->Set_End(); }
