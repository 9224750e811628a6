#include "game/MG/MG160/MG014_DivideCut.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG014_TblData, p_TimeLimit, p_IngredKindData);
CONTENT(MG014_DivideCut, inherited<MG_RoutineMain>, CAMERA_ZOOM_PARA, OBJ_MANAITA, p_Bowl, SCR_EFF_KIRA, RES_HOTYO, RES_HAND, RES_EFF_CUT);

static const VariantFiles VARIANTS("MG/160/MG014_", {0, 1, 5, 6, 10, 11, 12, 14, 22, 23, 24, 25, 26, 27, 28});

// ---- Setting up

void MG014_DivideCut::Load()
{
    m_iParaNo  = VARIANTS.played();
    m_BaseData = VARIANTS.load(m_iParaNo)->need<MG014_TblData>();
}

void MG014_DivideCut::InitSet()
{
    const Ref<Object> overhead = newObject("StartPos", object);
    overhead->position         = scr014_FoodMain::FOOD_POS_START;
    claimItem(foodItem(m_iParaNo), {overhead}, overhead->worldPosition());
    claimItem("MENU_GameSelect_Manaita00", {OBJ_MANAITA->object}, OBJ_MANAITA->object->worldPosition());
    setQuota(int(m_BaseData->p_IngredKindData.size()));
}

void MG014_DivideCut::setUpStart()
{
    m_Kitchen = {.knife   = scr014_Hotyo::Entry(RES_HOTYO, object),
                 .hand    = scr014_Hand::Entry(RES_HAND, object),
                 .board   = OBJ_MANAITA,
                 .bowl    = p_Bowl,
                 .sparkle = SCR_EFF_KIRA,
                 .camera  = p_Camera,
                 .flash   = RES_EFF_CUT};
}

// ---- Play

Routine MG014_DivideCut::nextFood()
{
    m_scrFood = scr014_FoodMain::Entry(object, m_BaseData->p_IngredKindData[m_iModelNo], m_Kitchen);
    m_scrFood->Set_Start();
    MG_IngredName::SetIngredName_RecpeTbl();
    co_await until([this] { return m_scrFood->IsEnd(); });
}

Routine MG014_DivideCut::play()
{
    for (;;) {
        m_scrFood->Set_Cut();
        co_await playerTo([this] { return m_scrFood->IsEnd(); });
        MG_Count::plusMgCnt();
        if (++m_iModelNo == std::ssize(m_BaseData->p_IngredKindData)) break;

        const auto heart = markRight(m_scrFood->object);
        co_await until([heart] { return !heart; });
        co_await clearBoard();
        co_await nextFood();
    }
    co_await serve();
}

bool MG014_DivideCut::isWaitingForPlayer() const { return MG_RoutineMain::isWaitingForPlayer() && !m_scrFood->IsDirection(); }

// What is in the bowl stays there for the next food.
Routine MG014_DivideCut::clearBoard()
{
    if (m_scrFood->p_bLastBowlInCommand) {
        p_Bowl->Set_MoveOut();
        OBJ_MANAITA->Set_MoveIn();
        co_await until([this] { return OBJ_MANAITA->hasArrived(); });
    } else {
        m_scrFood->Set_OutSimple();
        co_await until([this] { return m_scrFood->IsEnd(); });
    }
    destroy(m_scrFood->object);
}

Routine MG014_DivideCut::serve()
{
    if (m_scrFood->p_bLastBowlInCommand) {
        p_Bowl->Set_MoveCenter();
        OBJ_MANAITA->Set_MoveOut();
        ktMoveCamera::Entry_Kill(p_Camera, CAMERA_ZOOM_PARA, CAMERA_MOVE_FRAME);
        co_await frames(CAMERA_MOVE_FRAME);
    }
    sparkle()->SetDispFace();
    co_await frames(EFF_C_KIRA_WAIT);
}

void MG014_DivideCut::ResultSet() { _GameMainCommon::GameResult(m_scrFood->Get_Score()); }
