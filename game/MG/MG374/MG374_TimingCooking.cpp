#include "game/MG/MG374/MG374_TimingCooking.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG374/MG374_TimingCooking_Ingred.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

static constexpr vec2 BESIDE{150, -30}, BEHIND{-270, -20};    // marks hide no food
static constexpr vec3 ABOVE{0, 60, 0};                        // there the tool comes from, and there it leaves to

CONTENT(MG374_TimingCooking, inherited<MG_RoutineMain>, TIMING_COOKING_ONLY_GOOD_PLAY_MAX, TIMING_COOKING_INGRED_OK_IN_MAX,
        TIMING_COOKING_INGRED_NG_IN_MAX, TIMING_COOKING_FALL_CNT_MAX, TIMING_COOKING_FALL_CNT_DIV, TIMING_COOKING_COMMAND_CNT_FIRST,
        TIMING_COOKING_COMMAND_CNT_MAX, TIMING_COOKING_COMMAND_CNT_DIV, TIMING_COOKING_INGRED_NG_WAIT_CNT,
        TIMING_COOKING_INGRED_END_WAIT_CNT, TIMING_COOKING_CAMERA_MOVE_CNT, TIMING_COOKING_CAMERA_COMMAND_MOVE_CNT, START_CAMERA_DATA,
        OK_CAMERA_DATA, END_CAMERA_DATA, READY_POS, READY_DIV, filled(p_FileData));

// The first food is there from the beginning.
void MG374_TimingCooking::InitSet()
{
    const int variantNo = variant(int(p_FileData.size()) - 1);
    s_GameData          = copy(p_FileData[variantNo], object);
    s_YajiData          = MG_Line::EntryWithObject(object, MG_Line::Load(s_GameData->isTap() ? MG_LINE_PAT_PRESS : MG_LINE_PAT_YAJI_S));
    m_objIngred         = copy(s_GameData->p_MainObj, s_GameData->p_BasePosObj);
    claimItem(foodItem(variantNo), {m_objIngred}, m_objIngred->worldPosition());
    if (const auto board = s_GameData->p_ManaitaObj) claimItem("MENU_GameSelect_Manaita00", {board}, board->worldPosition());
    s_GameData->p_ItemObj->setActive(false);
    setQuota(CLEAR_MAX);
}

Routine MG374_TimingCooking::opening()
{
    glideIn(s_GameData->p_ItemObj, ABOVE);
    co_return;
}

// ---- Play

Routine MG374_TimingCooking::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    for (;;) {
        openWindow();
        co_await playerTo([this] { return isDecided(); });
        stopPlay();
        if (m_bActed) ktMoveCamera::Entry_Kill(p_Camera, OK_CAMERA_DATA, TIMING_COOKING_CAMERA_COMMAND_MOVE_CNT);
        if (!m_bActed) run(this, leave(m_objIngred));
        else if (m_bPest) co_await slip();
        else co_await work();
        if (s_ClearNum == CLEAR_MAX) break;
        if (TimeSystem::isLimitEnd()) co_return;    // no new one, only to end there
        moveCamera();
        co_await bringIn();
    }
    serve();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 50);
    co_await frames(50);
    sparkle(440);
    co_await frames(60);
}

float MG374_TimingCooking::byLevel(float max, float div) const { return max - div * float(s_LevelCnt) / float(CLEAR_MAX - 1); }

// It goes nearer with each level.
void MG374_TimingCooking::moveCamera()
{
    const auto& from  = START_CAMERA_DATA;
    const auto& to    = OK_CAMERA_DATA;
    const float share = float(s_LevelCnt) / float(CLEAR_MAX - 1);
    ktMoveCamera::Entry_Kill(p_Camera, glm::mix(from.m_fDistance, to.m_fDistance, share), glm::mix(from.m_Vec3Pos, to.m_Vec3Pos, share),
                             glm::mix(from.m_Vec3Rot, to.m_Vec3Rot, share), TIMING_COOKING_CAMERA_MOVE_CNT);
}

void MG374_TimingCooking::openWindow()
{
    constexpr float GAUGE_Y = 222;

    s_TimeCnt       = 0;
    s_CommandCntMax = TIMING_COOKING_COMMAND_CNT_FIRST;
    if (s_LevelCnt > 0) s_CommandCntMax = byLevel(TIMING_COOKING_COMMAND_CNT_MAX, TIMING_COOKING_COMMAND_CNT_DIV) * byRank(1.8f, 1.3f, 1.f);
    if (m_bPest) s_CommandCntMax = TIMING_COOKING_INGRED_NG_WAIT_CNT;

    const Ref<Object> place = s_GameData->p_CommandObj;
    if (!s_GameData->isTap())
        s_CommandTask = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, place, s_GameData->strokeRot(), false);
    if (m_bPest || TimeSystem::isLimitEnd()) return;

    if (s_CommandTask) s_CommandTask->ktSetLineCommandYaji(s_YajiData);
    else s_YajiData->Line_MdlPos(place, MG_LINE_PAT_PRESS);
    s_MeterTask = MG_Meter::EntryClock(int(s_CommandCntMax), GAUGE_Y);
}

// Until the player acts or the time is over. A food trembles when it is about to go.
bool MG374_TimingCooking::isDecided()
{
    constexpr float TREMBLE = 0.6f;

    const bool  isOver = countTo(s_TimeCnt, s_CommandCntMax);
    const float late   = progress(s_TimeCnt - TREMBLE * s_CommandCntMax, (1 - TREMBLE) * s_CommandCntMax);
    if (!m_bPest && late > 0) m_objIngred->angles.z = 5 * fullWave(4 * late);
    if (s_MeterTask) s_MeterTask->SetTarget(int(s_TimeCnt));

    if (s_CommandTask && s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_JUST_RELEASE) s_CommandTask->ktCheckLineRestart();
    m_bActed = s_CommandTask ? s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND
                             : ktCommon::chkTPcellJust_Camera(s_GameData->p_CommandObj, p_Camera);
    return m_bActed || isOver;
}

void MG374_TimingCooking::stopPlay()
{
    if (s_CommandTask) std::exchange(s_CommandTask, {})->ktReleaseLineCommandTask();
    if (s_MeterTask) std::exchange(s_MeterTask, {})->Close();
    s_YajiData->Change(INST_OUT);
}

Routine MG374_TimingCooking::work()
{
    const auto food     = m_objIngred->need<Animator>();
    m_objIngred->angles = vec3(0);
    s_GameData->p_ItemObj->need<Animator>()->play("works");
    food->play("works");
    SoundManager::playSEone(s_GameData->p_PlaySE);
    co_await until([food] { return food->hasEnded(); });

    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
    springBack(m_objIngred, SWOLLEN);
    MG_Count::plusMgCnt();
    markRight(m_objIngred, BESIDE);
    ++s_LevelCnt;
    co_await frames(TIMING_COOKING_INGRED_END_WAIT_CNT);

    m_objReady.push_back(m_objIngred);
    const vec3 ready = READY_POS + float(s_ClearNum) * READY_DIV;
    if (++s_ClearNum < CLEAR_MAX) run(this, hop(m_objIngred, s_GameData->object, ready, s_GameData->p_ReadySize));
}

Routine MG374_TimingCooking::hop(Ref<Object> food, Ref<Object> table, vec3 to, float size)
{
    constexpr float HEIGHT = 10, FRAMES = 18;

    const Ref<Object> place = newObject("place", table);
    place->position         = to;
    place->angles.y         = s_GameData->p_ReadyRY;
    return hopInto(food, place, HEIGHT, FRAMES, vec3(0), size);
}

// The tool makes room, and all hop back to where they were made.
void MG374_TimingCooking::serve()
{
    constexpr float SECONDS = 0.5f;

    const int half = CLEAR_MAX / 2;
    moveTo(s_GameData->p_ItemObj, ABOVE, SECONDS, Ease::SINE_IN);
    for (int number = 0; number < CLEAR_MAX; ++number) {
        const vec3 cell(float(number % half) - 0.5f * float(half - 1), 0, float(number / half) - 0.5f);
        run(this, hop(m_objReady[number], s_GameData->p_BasePosObj, cell * s_GameData->p_ServeDiv, s_GameData->p_ServeSize));
    }
}

// The animal makes the best of it.
Routine MG374_TimingCooking::slip()
{
    const auto animal = m_objIngred->need<Animator>();
    s_LevelCnt        = std::max(s_LevelCnt - 1, 0);
    s_GameData->p_ItemObj->need<Animator>()->play("slips");
    animal->play("works");
    SoundManager::playSEone(SE::SE_EVENT_KOROBU_2);
    markMishap(m_objIngred, BEHIND);
    co_await until([animal] { return animal->hasEnded(); });
    destroy(m_objIngred);
}

// ---- Coming and going

Routine MG374_TimingCooking::leave(Ref<Object> thing)
{
    if (m_bPest) {
        SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
    } else {
        s_LevelCnt = std::max(s_LevelCnt - 1, 0);
        markMishap(thing, BESIDE);
    }
    const auto hop = MG_IngredMove::Entry(thing, eINGRED_MOVE_MODE::OUT);
    co_await until([hop] { return hop->Get_End(); });
    destroy(thing);
}

Routine MG374_TimingCooking::bringIn()
{
    m_bPest          = nextIsPest();
    m_objIngred      = copy(m_bPest ? s_GameData->p_NG_Model : s_GameData->p_MainObj, s_GameData->p_BasePosObj);
    const bool falls = s_GameData->p_StartPos.y > 0;    // or it slides in
    SoundManager::playSEone(falls ? SE::SE_KYOTSU_OTOSU_HANNYOU : SE::SE_HOTDOG_TE_UGOKASU);

    const float fall = byLevel(TIMING_COOKING_FALL_CNT_MAX, TIMING_COOKING_FALL_CNT_DIV);
    for (float count = 0; !countTo(count, fall); co_await nextFrame()) m_objIngred->position = s_GameData->p_StartPos * (1 - count / fall);
    m_objIngred->position = vec3(0);
    springBack(m_objIngred, SQUASHED);
    SoundManager::playSEone(m_bPest ? SE::SE_KYOTSU_KOROGASU : SE::SE_CF1_KYOTSU_BOFUN);
}

// Foods only, until some are done. Then each round begins with one.
bool MG374_TimingCooking::nextIsPest()
{
    const int all = TIMING_COOKING_INGRED_OK_IN_MAX + TIMING_COOKING_INGRED_NG_IN_MAX;
    if (s_ClearNum < TIMING_COOKING_ONLY_GOOD_PLAY_MAX) return false;
    if (s_OkInCnt + s_NgInCnt == all) s_OkInCnt = s_NgInCnt = 0;

    const bool isPest = s_OkInCnt > 0 && randomInt(0, all - s_OkInCnt - s_NgInCnt) < TIMING_COOKING_INGRED_NG_IN_MAX - s_NgInCnt;
    ++(isPest ? s_NgInCnt : s_OkInCnt);
    return isPest;
}
