/*
 * Runs a game in which foods and animals come one at a time, and a tool or ladle treats each one
 * if the player swipes or taps within its time. Load picks the variant first, since the later
 * steps read s_GameData. play then loops: bringIn opens the window, isDecided sets m_bActed,
 * stopPlay closes the window, work, slip or miss settles the outcome, and leave clears the place.
 * m_bActed and m_bPest keep their values until the next one comes, and leave relies on that.
 * s_ClearNum counts what is done, while s_LevelCnt also falls with mistakes and sets the pace.
 */
#include "game/MG/MG374/MG374_TimingCooking.hpp"
#include "engine/content/Filled.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/func_PardelLocal.hpp"
#include "game/MG/Common/glideIn.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG374/MG374_TimingCooking_Ingred.hpp"
#include "game/MG/MG374/MG374_TimingCooking_Item.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"

static constexpr vec2 BESIDE{150, -30}, BEHIND{-270, -20};    // marks hide no food
static constexpr vec3 ABOVE{0, 60, 0};                        // there the tool comes from, and there it leaves to

CONTENT(MG374_TimingCooking, inherited<MG_RoutineMain>, TIMING_COOKING_ONLY_GOOD_PLAY_MAX, TIMING_COOKING_INGRED_OK_IN_MAX,
        TIMING_COOKING_INGRED_NG_IN_MAX, TIMING_COOKING_NEXT_IN_CNT_MAX, TIMING_COOKING_NEXT_IN_CNT_DIV, TIMING_COOKING_FALL_CNT_MAX,
        TIMING_COOKING_FALL_CNT_DIV, TIMING_COOKING_BOYON_CNT_MAX, TIMING_COOKING_BOYON_CNT_DIV, TIMING_COOKING_CHANGE_MOVE_CNT_MAX,
        TIMING_COOKING_CHANGE_MOVE_CNT_DIV, TIMING_COOKING_COMMAND_CNT_FIRST, filled(TIMING_COOKING_COMMAND_CNT_MAX, 3),
        filled(TIMING_COOKING_COMMAND_CNT_DIV, 3), TIMING_COOKING_INGRED_NG_WAIT_CNT, TIMING_COOKING_INGRED_NG_ANIM_CNT,
        TIMING_COOKING_INGRED_END_WAIT_CNT, TIMING_COOKING_CAMERA_MOVE_CNT, TIMING_COOKING_CAMERA_COMMAND_MOVE_CNT, PRE_END_CAMERA_CNT,
        DIV_Y_TIMING_COOKING_BOYON, MG374_CameraTbl, BOWL_START_CAMERA, END_CAMERA_DATA, READY_POS, READY_DIV, filled(p_FileData));

void MG374_TimingCooking::Load()
{
    s_GameData = copy(p_FileData[variant(int(p_FileData.size()) - 1)], object);
    loadGuide(s_GameData->isTap() ? MG_LINE_PAT_PRESS : MG_LINE_PAT_YAJI_S);
    ktModel_CameraMain::Set_MoveCameraInfo_MG(s_GameData->p_OtamaObj ? BOWL_START_CAMERA : view(s_GameData->p_StartCameraNo));
}

// The first food is there from the beginning; it comes later when a ladle has to dip into the bowl first.
void MG374_TimingCooking::InitSet()
{
    const std::string item = foodItem(variant(int(p_FileData.size()) - 1));
    // With a bowl m_objIngred stays empty, and play takes that as the sign to bring in the first
    // food itself.
    if (const auto bowl = s_GameData->p_BowlObj) {
        claimItem(item, {bowl}, bowl->worldPosition());
    } else {
        m_objIngred = copy(s_GameData->p_MainObj, s_GameData->p_BasePosObj);
        claimItem(item, {m_objIngred}, m_objIngred->worldPosition());
    }
    if (const auto board = s_GameData->p_ManaitaObj) claimItem("MENU_GameSelect_Manaita00", {board}, board->worldPosition());
    s_GameData->tool()->setActive(false);
    setQuota(CLEAR_MAX);
}

float MG374_TimingCooking::timeLimit() const { return s_GameData->p_TimeLimit; }

Routine MG374_TimingCooking::opening()
{
    const auto ladle = s_GameData->p_OtamaObj;
    if (!ladle) {
        glideIn(s_GameData->p_ItemObj, ABOVE);
        co_return;
    }
    // The scoop is waited for before the bowl is sent off, since the ladle dips into it. Bowl and
    // camera then move on while opening ends.
    co_await ladle->Scoop();
    MG_IngredMove::Entry(s_GameData->p_BowlObj, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH, 0)->SetAutoKill();
    ktMoveCamera::Entry_Kill(p_Camera, view(s_GameData->p_StartCameraNo), PRE_END_CAMERA_CNT);
}

// ---- Play

Routine MG374_TimingCooking::play()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    if (m_objIngred) openWindow();
    else co_await bringIn();
    for (;;) {
        // A touch during the bounce in bringIn has already set m_bActed, and is then acted on
        // without another wait.
        if (!m_bActed) co_await playerTo([this] { return isDecided(); });
        stopPlay();
        if (!m_bActed) {
            miss();
        } else {
            ktMoveCamera::Entry_Kill(p_Camera, view(s_GameData->p_OKCameraNo), TIMING_COOKING_CAMERA_COMMAND_MOVE_CNT);
            if (m_bPest) co_await slip();
            else co_await work();
            co_await frames(TIMING_COOKING_INGRED_END_WAIT_CNT);
            // The quota is checked before the time limit, so a last food finished as time runs out
            // still leads to serve. That food skips leave and hops from its base place.
            if (s_ClearNum == CLEAR_MAX) break;
            if (TimeSystem::isLimitEnd()) co_return;
        }
        moveCamera();
        co_await leave();
        co_await frames(byLevel(TIMING_COOKING_NEXT_IN_CNT_MAX, TIMING_COOKING_NEXT_IN_CNT_DIV));
        co_await bringIn();
    }
    serve();
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 50);
    co_await frames(50);
    sparkle(440);
    co_await frames(60);
}

const MOVE_CAMERA_PARA& MG374_TimingCooking::view(TIMING_COOKING_CAMERA_TBL_NO number) const { return MG374_CameraTbl.at(size_t(number)); }

// It goes nearer with each level.
void MG374_TimingCooking::moveCamera()
{
    const auto& from = view(s_GameData->p_StartCameraNo);
    // With a ladle both ends are the start view, so the level changes nothing. Otherwise, with the
    // default views and s_LevelCnt 3 of 7, the distance is 138.2 - 62.0 * 3/7, about 111.6.
    const auto& to   = view(s_GameData->p_OtamaObj ? s_GameData->p_StartCameraNo : s_GameData->p_OKCameraNo);
    ktMoveCamera::Entry_Kill(p_Camera, glm::mix(from.m_fDistance, to.m_fDistance, level()), glm::mix(from.m_Vec3Pos, to.m_Vec3Pos, level()),
                             glm::mix(from.m_Vec3Rot, to.m_Vec3Rot, level()), TIMING_COOKING_CAMERA_MOVE_CNT);
}

void MG374_TimingCooking::openWindow()
{
    m_bActed        = false;
    s_TimeCnt       = 0;
    // With the default values a food has 120 + 20 = 140 counts at s_LevelCnt 0, about 54.3 + 18.6
    // = 72.9 at 1, and 20 + 10 = 30 at 7. The bounce is added because the time already runs during
    // it.
    s_CommandCntMax = TIMING_COOKING_COMMAND_CNT_FIRST;
    if (s_LevelCnt > 0) s_CommandCntMax = byLevel(byRank(TIMING_COOKING_COMMAND_CNT_MAX), byRank(TIMING_COOKING_COMMAND_CNT_DIV));
    s_CommandCntMax += byLevel(TIMING_COOKING_BOYON_CNT_MAX, TIMING_COOKING_BOYON_CNT_DIV);
    if (m_bPest) s_CommandCntMax = std::min(s_CommandCntMax, TIMING_COOKING_INGRED_NG_WAIT_CNT);

    const Ref<Object> place = s_GameData->p_CommandObj;
    // An animal gets its stroke check too, or a swipe at it would never lead to slip. Only the
    // arrow and the clock are held back from it, below.
    if (!s_GameData->isTap())
        s_CommandTask = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(object, place, s_GameData->strokeRot(), false);
    if (m_bPest || TimeSystem::isLimitEnd()) return;

    if (s_CommandTask) s_CommandTask->ktSetLineCommandYaji(s_YajiData);
    else s_YajiData->Line_MdlPos(place, MG_LINE_PAT_PRESS);
    s_MeterTask = MG_Meter::EntryClock(int(s_CommandCntMax), s_GameData->p_MeterPosY, s_GameData->p_MeterPosX);
}

// Until the player acts or the time is over. A food trembles when it is about to go.
bool MG374_TimingCooking::isDecided()
{
    constexpr float TREMBLE = 0.6f;

    // With 140 counts the trembling begins at 84, and late runs from 0 to 1 over the last 56.
    const bool  isOver = countTo(s_TimeCnt, s_CommandCntMax);
    const float late   = progress(s_TimeCnt - TREMBLE * s_CommandCntMax, (1 - TREMBLE) * s_CommandCntMax);
    if (!m_bPest && late > 0) m_objIngred->angles.z = 5 * fullWave(4 * late);
    if (s_MeterTask) s_MeterTask->SetTarget(int(s_TimeCnt));

    // A stroke let go before it was complete is started afresh, so the player may try again within
    // the same time.
    if (s_CommandTask && s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_JUST_RELEASE) s_CommandTask->ktCheckLineRestart();
    m_bActed = s_CommandTask ? s_CommandTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND
                             : ktCommon::chkTPcell_Camera(s_GameData->p_CommandObj, p_Camera);
    return m_bActed || isOver;
}

void MG374_TimingCooking::stopPlay()
{
    // Each task is taken out of its field before it is ended, so a second call finds nothing to
    // end. isDecided also goes by the empty fields, to choose between swipe and tap.
    if (s_CommandTask) std::exchange(s_CommandTask, {})->ktReleaseLineCommandTask();
    if (s_MeterTask) std::exchange(s_MeterTask, {})->Close();
    s_YajiData->Change(INST_OUT);
}

// The tool works on what lies there, or the ladle runs over it.
Routine MG374_TimingCooking::treat(float least)
{
    const auto ladle = s_GameData->p_OtamaObj;
    const auto thing = m_objIngred->need<Animator>();
    if (ladle) {
        // Pour runs beside this routine and is kept in m_pouring, so that leave can wait for its
        // end. The food starts to change only once the stream has reached it.
        m_pouring = run(ladle, ladle->Pour(m_objIngred, m_bPest, s_GameData->p_PlaySE));
        co_await until([ladle] { return ladle->HasReached(); });
    } else if (m_bPest) {
        s_GameData->p_ItemObj->need<Animator>()->play("slips");
    } else {
        // This is not waited for: the tool's repeats and the food's own animation run side by
        // side, and the food's decides when treat ends.
        run(this, useTool());
    }
    thing->play("works");
    if (ladle) {
        // The length is that of the clip just started, so play has to come first. A clip of one
        // second is fitted into the default 38.67 counts by a speed of about 1.55.
        thing->setSpeed(60 * thing->now().length / ladle->GetOkAnimCnt());
        if (!m_bPest) SoundManager::playSEone(SE::SE_KYOTSU_KONERU);
    }
    // Both have to be over, so the longer of least and the animation decides.
    float count = 0;
    while (!countTo(count, least) || !thing->hasEnded()) co_await nextFrame();
}

Routine MG374_TimingCooking::useTool()
{
    const auto tool   = s_GameData->p_ItemObj->need<Animator>();
    int        number = 0;
    do {
        tool->play("works");
        SoundManager::playSEone(s_GameData->p_PlaySE);
        co_await until([tool] { return !tool->isPlaying("works"); });
    } while (++number < s_GameData->p_AnimPlayNum);
}

Routine MG374_TimingCooking::work()
{
    // The trembling in isDecided may have left the food tilted.
    m_objIngred->angles = vec3(0);
    co_await treat(0);
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_HALF_CUT);
    springBack(m_objIngred, SWOLLEN);
    MG_Count::plusMgCnt();
    markRight(m_objIngred, BESIDE);
    m_objReady.push_back(m_objIngred);
    ++s_ClearNum;
    ++s_LevelCnt;
}

// The animal makes the best of it.
Routine MG374_TimingCooking::slip()
{
    levelDown();
    SoundManager::playSEone(SE::SE_EVENT_KOROBU_2);
    markMishap(m_objIngred, BEHIND);
    if (s_GameData->p_NGRigidAnimFlag) {
        func_PardelLocal::SetObj_MeshPosMeshCollider(m_objIngred);
        m_objIngred->add<Body>();
    }
    // The minimum of 90 also outlasts the ladle: with the default values Pour goes on for about 59
    // counts after reaching the animal, and its splash was copied onto the animal that is
    // destroyed next.
    co_await treat(TIMING_COOKING_INGRED_NG_ANIM_CNT);
    destroy(m_objIngred);
}

void MG374_TimingCooking::miss()
{
    // Only the verdict is given here; leave sees that m_bActed is false and takes the thing away.
    // An animal left alone is no mistake, so the level stays.
    if (m_bPest) {
        SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_TOBU);
    } else {
        levelDown();
        markMishap(m_objIngred, BESIDE);
    }
}

// ---- Coming and going

// What is done joins the others, and what was left alone hops away.
Routine MG374_TimingCooking::leave()
{
    const float length = byLevel(TIMING_COOKING_CHANGE_MOVE_CNT_MAX, TIMING_COOKING_CHANGE_MOVE_CNT_DIV);
    const auto  ladle  = s_GameData->p_OtamaObj;
    if (m_bActed && ladle) {
        // Until it ends, Pour still hides the ladle's content and carries the ladle out of the
        // picture, which would undo ComeBack.
        co_await until([this] { return !m_pouring; });
        ladle->ComeBack();
    }
    if (!m_bActed) {
        const auto hop =
            MG_IngredMove::Entry(m_objIngred, eINGRED_MOVE_MODE::OUT, {}, MG_IngredMove::MOVE_WIDTH, MG_IngredMove::MOVE_HEIGHT, length);
        const float least = m_bPest ? 0 : TIMING_COOKING_INGRED_NG_ANIM_CNT;
        float       count = 0;
        while (!countTo(count, least) || !hop->Get_End()) co_await nextFrame();
        destroy(m_objIngred);
    } else if (!m_bPest) {
        // The first one done lands at x 16.1, the second at 11.5, and so on in steps of -4.6. An
        // animal that was treated needs nothing here, as slip has destroyed it.
        co_await hop(m_objIngred, s_GameData->object, READY_POS + float(s_ClearNum - 1) * READY_DIV, length, s_GameData->p_ReadySize);
    }
}

Routine MG374_TimingCooking::hop(Ref<Object> food, Ref<Object> table, vec3 to, float length, float size)
{
    constexpr float HEIGHT = 10;

    const Ref<Object> place = newObject("place", table);
    place->position         = to;
    place->angles.y         = s_GameData->p_ReadyRY;
    return hopInto(food, place, HEIGHT, length, vec3(0), size);
}

// It has fallen or slid in when its time begins; while it still bounces, a touch waits for the end of that.
Routine MG374_TimingCooking::bringIn()
{
    // nextIsPest changes the counters of the round, so it must be called just once for each
    // arrival.
    m_bPest          = nextIsPest();
    m_objIngred      = copy(m_bPest ? s_GameData->p_NG_Model : s_GameData->p_MainObj, s_GameData->p_BasePosObj);
    const bool falls = s_GameData->p_StartPos.y > 0;
    SoundManager::playSEone(falls ? SE::SE_KYOTSU_OTOSU_HANNYOU : SE::SE_HOTDOG_TE_UGOKASU);

    const float fall = byLevel(TIMING_COOKING_FALL_CNT_MAX, TIMING_COOKING_FALL_CNT_DIV);
    for (float count = 0; !countTo(count, fall); co_await nextFrame()) m_objIngred->position = s_GameData->p_StartPos * (1 - count / fall);
    m_objIngred->position = vec3(0);
    springBack(m_objIngred, SQUASHED);
    SoundManager::playSEone(m_bPest ? SE::SE_KYOTSU_KOROGASU : SE::SE_CF1_KYOTSU_BOFUN);

    openWindow();
    const float bounce = falls ? byLevel(TIMING_COOKING_BOYON_CNT_MAX, TIMING_COOKING_BOYON_CNT_DIV) : 0;
    for (float count = 0; !countTo(count, bounce); co_await nextFrame()) {
        // Once m_bActed is set the check stops, because another call would overwrite it and lose
        // the touch.
        if (!m_bActed && !ktSystem::GetPause()) isDecided();
        m_objIngred->position.y = DIV_Y_TIMING_COOKING_BOYON * halfWave(count / bounce);
    }
    m_objIngred->position.y = 0;
}

// Foods only, until some are done. Each later round begins with a food.
bool MG374_TimingCooking::nextIsPest()
{
    constexpr int ONE_IN = 3;

    const bool hasRounds = s_ClearNum > TIMING_COOKING_ONLY_GOOD_PLAY_MAX;
    // Within a round, three animals leave only foods to come, four foods leave only animals, and
    // before that chance decides. An animal that comes when exactly three foods are done raises
    // s_NgInAllCnt while s_InAllCnt does not count yet, so it uses up one of the first round's
    // three.
    const bool isFood    = s_ClearNum < TIMING_COOKING_ONLY_GOOD_PLAY_MAX || std::exchange(m_bRoundOver, false) ||
                        s_NgInAllCnt >= TIMING_COOKING_INGRED_NG_IN_MAX ||
                        (s_OkInCnt < TIMING_COOKING_INGRED_OK_IN_MAX && randomInt(0, ONE_IN) > 0);
    if (!isFood) ++s_NgInAllCnt;
    else if (hasRounds) ++s_OkInCnt;
    if (hasRounds && ++s_InAllCnt == TIMING_COOKING_INGRED_OK_IN_MAX + TIMING_COOKING_INGRED_NG_IN_MAX) {
        s_InAllCnt = s_OkInCnt = s_NgInAllCnt = 0;
        m_bRoundOver                          = true;
    }
    return !isFood;
}

// ---- The end

// The tool makes room, and all hop back to where they were made.
void MG374_TimingCooking::serve()
{
    constexpr float SECONDS = 0.5f, LENGTH = 18;

    const int half = (CLEAR_MAX + 1) / 2;
    moveTo(s_GameData->tool(), ABOVE, SECONDS, Ease::SINE_IN);
    for (int number = 0; number < CLEAR_MAX; ++number) {
        // With 8 foods half is 4. Number 5 gets the cell (1 - 1.5, 0, 1 - 0.5), which the default
        // p_ServeDiv turns into (3.5, 0, 4.3). With an odd quota the first row holds one more.
        const vec3 cell(float(number % half) - 0.5f * float(half - 1), 0, float(number / half) - 0.5f);
        run(this, hop(m_objReady[number], s_GameData->p_BasePosObj, cell * s_GameData->p_ServeDiv, LENGTH, s_GameData->p_ServeSize));
    }
}
