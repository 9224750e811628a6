#include "game/MG/MG002/MG002_Ageru.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/MG002/MG002_Ageru_Sub.hpp"
#include "game/MG/MG002/MG002_DATA.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG002_Ageru, inherited<MG_RoutineMain>, SUIMEN_Y, FRAME_SUIMEN_MOVE, FRAME_SUIMEN_SCALE, BAT_Z, FRAME_BAT_MOVE, END_CAMERA_DATA,
        END_CAMERA_CNT, END_LOOK_CNT, filled(m_objMGPrefab_Array), m_compMGSub, m_objNabe, m_objSuimen);

// ---- Setting up

void MG002_Ageru::InitSet()
{
    const int variantNo = variant(int(m_objMGPrefab_Array.size()) - 1);
    m_data              = copy(m_objMGPrefab_Array[variantNo], m_objMainParent);
    m_compMGSub->EntryFood(m_data);

    const Ref<Object> tray = m_compMGSub->m_objBat_Base;
    claimItem(foodItem(variantNo), {tray, m_compMGSub->m_objFoodOya}, tray->worldPosition());
    claimItem("MENU_GameSelect_nabe00", {m_objNabe}, m_objNabe->worldPosition());
    setQuota(m_data->GetFoodMax());
}

float MG002_Ageru::timeLimit() const { return m_data->m_sTime; }

// ---- The oil rises and the rack slides in

Routine MG002_Ageru::opening()
{
    constexpr vec3 EARS_ASIDE{0, 90, 0};    // they would reach over the trays

    const auto seconds = [](float frames) { return frames / ktSysDef::_FPS_UPDATE; };

    turnTo(m_objNabe, EARS_ASIDE, 0.4f, Ease::CUBIC_OUT);
    m_objSuimen->setActive(true);
    moveTo(m_objSuimen, {KEEP, SUIMEN_Y, KEEP}, seconds(FRAME_SUIMEN_MOVE), Ease::SINE_OUT);
    scaleTo(m_objSuimen, std::exchange(m_objSuimen->scale, vec3(0)), seconds(FRAME_SUIMEN_SCALE), Ease::SINE_OUT);
    m_compMGSub->m_objBat_Success->setActive(true);
    moveTo(m_compMGSub->m_objBat_Success, {KEEP, KEEP, BAT_Z}, seconds(FRAME_BAT_MOVE), Ease::SINE_OUT);
    m_compMGSub->SetHot();
    co_await frames(std::max(FRAME_SUIMEN_MOVE, FRAME_BAT_MOVE));
}

// ---- The play

Routine MG002_Ageru::play()
{
    constexpr float WIDTH = 420;

    co_await playerTo([this] { return m_compMGSub->IsEnd(); });

    const int done = m_compMGSub->GetFoodSuccessCnt();
    if (done == m_data->GetFoodMax())
        MG_IngredMove::Entry(m_compMGSub->m_objBat_Base, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    co_await frames(END_CAMERA_CNT);
    if (done > 0) sparkle(WIDTH);
    co_await frames(END_LOOK_CNT);
}

bool MG002_Ageru::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && !m_compMGSub->IsFalling(); }

void MG002_Ageru::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(m_compMGSub->GetFoodSuccessCnt(), m_data->GetFoodMax())); }
