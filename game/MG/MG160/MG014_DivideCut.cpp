#include "game/MG/MG160/MG014_DivideCut.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/MG160/scr014_Hotyo.hpp"
#include "game/MG/MG160/scr014_Props.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/model/ktMoveCamera.hpp"

CONTENT(MG014_TblData, p_TimeLimit, filled(p_IngredKindData));
CONTENT(MG014_DivideCut, inherited<MG_RoutineMain>, DEBUG_MG_NO, MENU_SET_00_POS, CAMERA_ZOOM_PARA, CAMERA_MOVE_FRAME, EFF_C_KIRA_WAIT,
        EFF_C_KIRA_SIZE, EFF_C_KIRA_POS, ASIDE_POS, ASIDE_DIV, ASIDE_SIZE, OBJ_MANAITA, p_Bowl, SCR_EFF_KIRA, RES_HOTYO, RES_HAND,
        RES_EFF_CUT);

static const VariantFiles VARIANTS("MG/160/MG014_", {0, 1, 5, 6, 10, 11, 12, 14, 22, 23, 24, 25, 26, 27, 28});

// ---- Setting up

void MG014_DivideCut::Load()
{
    m_iParaNo  = DEBUG_MG_NO >= 1 ? DEBUG_MG_NO : VARIANTS.played();
    m_BaseData = VARIANTS.load(m_iParaNo)->need<MG014_TblData>();
}

void MG014_DivideCut::InitSet()
{
    const Ref<Object> overhead = newObject("StartPos", object);
    overhead->position         = MENU_SET_00_POS;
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
    constexpr float SEEN = 40;

    for (;;) {
        m_scrFood->Set_Cut();
        co_await until([this] { return m_scrFood->IsEnd(); });
        MG_Count::plusMgCnt();
        if (++m_iModelNo == std::ssize(m_BaseData->p_IngredKindData)) break;

        markRight(m_scrFood->object);
        co_await frames(SEEN);
        co_await clearBoard();
        co_await nextFood();
    }
    co_await serve();
}

bool MG014_DivideCut::isWaitingForPlayer() const { return m_scrFood->IsWaiting(); }

// What is in the bowl stays there for the next food.
Routine MG014_DivideCut::clearBoard()
{
    if (m_scrFood->p_bLastBowlInCommand) {
        p_Bowl->Set_MoveOut();
        OBJ_MANAITA->Set_MoveIn();
        co_await until([this] { return OBJ_MANAITA->hasArrived(); });
        destroy(m_scrFood->object);
    } else {
        m_scrFood->Set_Still();
        run(this, hopInto(m_scrFood->object, object, 8, 20, ASIDE_POS + float(m_objDone.size()) * ASIDE_DIV, ASIDE_SIZE));
        m_objDone.push_back(m_scrFood->object);
    }
}

Routine MG014_DivideCut::serve()
{
    if (m_scrFood->p_bLastBowlInCommand) {
        p_Bowl->Set_MoveCenter();
        OBJ_MANAITA->Set_MoveOut();
        fillBowl();
        ktMoveCamera::Entry_Kill(p_Camera, CAMERA_ZOOM_PARA, CAMERA_MOVE_FRAME);
    } else {
        showAll();
    }
    co_await frames(CAMERA_MOVE_FRAME);
    sparkle(EFF_C_KIRA_SIZE, EFF_C_KIRA_POS)->SetDispFace();
    co_await frames(EFF_C_KIRA_WAIT);
}

// Small pieces gather to a heap in the bowl's middle and swell, and what was cut before hops onto it. What is long must not stick out.
void MG014_DivideCut::fillBowl()
{
    constexpr vec3  HEAP{0, 3.6f, 0}, ON_THE_HEAP{0, 10, 1}, DRAWN_IN{0.4f, 0.8f, 0.4f};
    constexpr float WIDE = 7, HIGH = 3.4f, LARGE = 9, LONG = 12, SWOLLEN_SIZE = 1.5f, TURN = 2.4f, SECONDS = 0.6f, SIZE = 0.55f;

    List<Ref<Object>> pieces;
    for (const Ref<Object>& piece : p_Bowl->object->children())
        if (piece->get<Body>()) pieces.push_back(piece);
    for (size_t number = 0; number < pieces.size(); ++number) {
        const Ref<Object> piece  = pieces[number];
        const auto        bounds = shapeBounds(*piece, true);
        if (!bounds) continue;

        const float length = glm::length(bounds->size() * piece->scale);
        vec3        place, size = piece->scale;
        if (length > LONG) {
            place = (piece->position + piece->rotation() * (bounds->centre() * size)) * DRAWN_IN;
            size *= LONG / length;
        } else if (length > LARGE) {
            continue;
        } else {
            const float share = std::sqrt((float(number) + 0.5f) / float(pieces.size())), turn = TURN * float(number);
            place = HEAP + vec3(WIDE * share * std::cos(turn), HIGH * (1 - share), WIDE * share * std::sin(turn));
            size *= SWOLLEN_SIZE;
        }
        moveTo(piece, place - piece->rotation() * (bounds->centre() * size), SECONDS, Ease::SINE_OUT);
        scaleTo(piece, size, SECONDS, Ease::ELASTIC_OUT);
    }
    for (const Ref<Object>& food : m_objDone) run(this, hopInto(food, p_Bowl->object, 10, CAMERA_MOVE_FRAME, ON_THE_HEAP, SIZE));
}

// Pieces fall to the right as they are cut. Without moving them, this makes their middle the food's own place.
static void balance(const Ref<Object>& food)
{
    const auto bounds = shapeBounds(*food, true);
    if (!bounds) return;

    const vec3 aside(bounds->centre().x, 0, 0);
    for (const Ref<Object>& part : food->children()) part->position -= aside;
    food->position += aside * food->scale;
}

// All that was cut lies on the board, in its middle.
void MG014_DivideCut::showAll()
{
    constexpr float NEARER = 0.78f, SECONDS = 0.5f;

    const Ref<Object> last = m_scrFood->object;
    m_scrFood->Set_Still();
    m_objDone.push_back(last);
    for (const Ref<Object>& food : m_objDone) balance(food);
    const float size = m_objDone.size() > 2 ? 0.58f : 0.66f;
    if (m_objDone.size() == 1) moveTo(last, {0, KEEP, KEEP}, SECONDS, Ease::SINE_IN_OUT);
    else
        hopIntoRows(this, m_objDone, OBJ_MANAITA->object,
                    {.columns = 2, .apart = {13, 0, 8}, .middle = {0, scr014_Manaita::TOP, 0}, .size = size});

    MOVE_CAMERA_PARA view = m_scrFood->lastView();
    view.m_fDistance *= NEARER;
    ktMoveCamera::Entry_Kill(p_Camera, view, CAMERA_MOVE_FRAME);
}

void MG014_DivideCut::ResultSet() { _GameMainCommon::GameResult(m_scrFood->Get_Score()); }
