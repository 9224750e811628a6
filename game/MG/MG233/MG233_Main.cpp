/*
 * Wraps one cabbage leaf after another: newLeaf adds a leaf to m_scrFood and waits until it has
 * settled, play hands it to the player, and keep takes the finished roll away while the next leaf
 * arrives. The last entry of m_scrFood counts as the present leaf throughout, so play relies on
 * opening having added one. The rolls stay in the list because func_End goes through them at the
 * close.
 */
#include "game/MG/MG233/MG233_Main.hpp"
#include "engine/content/Filled.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/markBelow.hpp"
#include "game/MG/MG233/MG233_Food.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG233_Main, inherited<MG_RoutineMain>, END_CAMERA_DATA, END_CAMERA_CNT, EFF_C_KIRA_WAIT, EFF_C_KIRA_SIZE, ROLL_SIZE, LEAP_HEIGHT,
        LEAP_FRAME, WAVE_FRAME, MENU_POS_SET, p_IngredData, OBJ_MANAITA, OBJ_TOOL, OBJ_BOWL, OBJ_MINCE, filled(OBJ_PLACES));

void MG233_Main::InitSet()
{
    claimItem(foodItem(variant(0)), {}, MENU_POS_SET);
    claimItem("MENU_GameSelect_Manaita00", {OBJ_MANAITA}, OBJ_MANAITA->worldPosition());
    setQuota(CLEAR_MAX);
}

Routine MG233_Main::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await newLeaf();
}

Routine MG233_Main::newLeaf()
{
    m_scrFood.push_back(MG233_Food::Entry(object, p_IngredData, OBJ_TOOL, OBJ_BOWL));
    m_scrFood.back()->Set_Start();
    co_await until([this] { return m_scrFood.back()->IsEnd(); });
}

Routine MG233_Main::play()
{
    constexpr float MINCE_LEFT = 0.9f, MINCE_SINKS = 0.5f;    // with each roll

    while (true) {
        const auto food = m_scrFood.back();
        // IsEnd is still true from the drop, so Set_Main has to come before the wait, which would
        // otherwise be over at once.
        food->Set_Main();
        co_await playerTo([food] { return food->IsEnd(); });

        markBelow(food->OBJ_ROLL);
        run(this, keep(food, inTurn(OBJ_PLACES, s_ClearNum)));
        // Five rolls leave the mince at about 0.59 of its size and 2.5 lower.
        OBJ_MINCE->scale *= MINCE_LEFT;
        OBJ_MINCE->position.y -= MINCE_SINKS;
        MG_Count::plusMgCnt();
        if (++s_ClearNum == CLEAR_MAX) break;
        co_await newLeaf();
    }
    co_await func_End();
}

// Onto the tray, with its tick. The sparkles wait until it lies there: meanwhile the camera goes back.
Routine MG233_Main::keep(Ref<MG233_Food> food, Ref<Object> place)
{
    co_await hopInto(food->object, place, LEAP_HEIGHT, LEAP_FRAME, vec3(0), ROLL_SIZE);
    sparkle(EFF_C_KIRA_SIZE, seenAt(food->OBJ_ROLL));
}

// They hop one after the other.
Routine MG233_Main::func_End()
{
    constexpr float HEIGHT = 5, FRAMES = 18;

    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    // keep may still be carrying the last roll: its leap takes 24 frames by default, this wait 30.
    // The hops below aim at each roll's present position, so it must have landed.
    co_await frames(END_CAMERA_CNT);
    sparkle();
    for (const auto& food : m_scrFood) {
        task_ModelCircleJump::Entry(food->object, food->object->position, HEIGHT, FRAMES);
        SoundManager::playSEone(SE::SE_EVENT_HSJ_JUMP);
        co_await frames(WAVE_FRAME);
    }
    co_await frames(EFF_C_KIRA_WAIT);
}

bool MG233_Main::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && !m_scrFood.back()->IsDirection(); }

void MG233_Main::stopPlay() { m_scrFood.back()->Set_End(); }
