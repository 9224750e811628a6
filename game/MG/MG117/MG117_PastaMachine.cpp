/*
 * Runs a cutting game against a steadily growing length of pasta. opening() starts turn(), which
 * lengthens s_IngredTask frame by frame during play, while play() waits for one stroke after
 * another and answers each with cut(). The length is simply the ribbon's scale.x. cut() takes the
 * ribbon out of s_IngredTask, which ends its growth, and passes it on to gather() or slitherOff(),
 * which run on beside play. s_MoveSpdNum rises and falls with the cuts and sets both the growth
 * and the tolerance, so a cut has to be judged before it changes.
 */
#include "game/MG/MG117/MG117_PastaMachine.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_EF_Cut_00.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/MG/Common/MG_Bonus.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/frames/dropIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktTouchCheck_SideLine.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG117_PastaMachine, inherited<MG_RoutineMain>, SPD_MAX_NUM, SCALE_MOVE_SIZE_SLOW, SCALE_MOVE_SIZE_FAST, OK_SIZE_SLOW, OK_SIZE_FAST,
        p_IngredOKLen, MAX_SIZE, YAJI_SIZE, START_ANIM_CNT, ONE_OK_ANIM_CNT, CUT_END_CHECK_CNT, NG_ANIM_CNT, filled(OK_SIZE_RATIO, 3),
        filled(CUT_DIS, 3), filled(CUT_WID, 3), CUT_EFFECT_ROT, BASE_CAMERA, END_CAMERA_DATA, READY_POS, READY_DIV, filled(p_IngredData, 2),
        filled(p_MouthData, 2), filled(p_ReadyData, 2), p_SnakeData, p_EggData, p_ToolObj, p_ManaitaObj, p_ToolIngredObj, p_CommandPosObj,
        filled(p_TurningObj), filled(s_GuideObj, 2));

// At scale.x 1 a ribbon reaches this far from its origin towards negative x, and gather() and
// slitherOff() reckon with that.
constexpr float LENGTH = 18;    // of a ribbon's model
constexpr vec3  OVER_TRAY{-235, 100, 0};

void MG117_PastaMachine::InitSet()
{
    loadGuide(MG_LINE_PAT_HASEN_01);
    sendFoodUp(variant(1), p_ToolObj);
    claimItem("MENU_GameSelect_Manaita00", {p_ManaitaObj, s_GuideObj[0]->parent()}, p_ManaitaObj->worldPosition());
    setQuota(CLEAR_MAX);
    p_ToolIngredObj->setActive(false);
    showGuide();
}

// ---- The machine

Routine MG117_PastaMachine::opening()
{
    ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA, START_ANIM_CNT);
    co_await dropIn(p_ToolIngredObj);
    copy(p_MouthData[variant(1)], p_CommandPosObj);
    SetToolIngredAnimStart();
}

void MG117_PastaMachine::SetToolIngredAnimStart()
{
    // turn() lives as long as this flag. Start only a machine whose turn() has seen the flag fall,
    // or two of them would turn it at once; in cut() the wait of NG_ANIM_CNT sees to that.
    m_bTurning = true;
    SoundManager::playLoopSE(SE::SE_PASTA_MACHINE);
    run(this, turn());
}

void MG117_PastaMachine::SetToolIngredAnimStop()
{
    m_bTurning = false;
    SoundManager::stopSE(SE::SE_PASTA_MACHINE);
}

Routine MG117_PastaMachine::turn()
{
    constexpr float DEGREES = 4;

    for (; m_bTurning; co_await nextFrame()) {
        for (const Ref<Object>& part : p_TurningObj) part->angles.x += DEGREES * ktSysDef::ktCOUNT_UP();
        // It sways once for each full turn of the first part, so p_TurningObj must not be empty.
        p_ToolIngredObj->angles.z = 5 * std::sin(glm::radians(float(p_TurningObj[0]->angles.x)));
        // The crank also turns during the opening, but nothing grows before play begins.
        if (!s_IngredTask || !isPlaying()) continue;

        // With the header's numbers a first ribbon starts at 0.01 and gains 0.005 a count: it
        // enters the field at 0.95 after 188 counts, leaves it past 1.05 and waits at 2, where it
        // is too long.
        s_IngredTask->scale.x =
            std::min(s_IngredTask->scale.x + pace(SCALE_MOVE_SIZE_SLOW, SCALE_MOVE_SIZE_FAST) * ktSysDef::ktCOUNT_UP(), MAX_SIZE);
        showGuide();
    }
}

// ---- The ribbon

float MG117_PastaMachine::pace(float slow, float fast) const
{
    return glm::mix(slow, fast, progress(float(s_MoveSpdNum), float(SPD_MAX_NUM)));
}

// The field widens with the speed, or it would rush by: with the header's numbers it stays open
// for 0.1 / 0.005 = 20 counts at the slowest and 0.24 / 0.01 = 24 at the fastest.
float MG117_PastaMachine::tolerance() const { return byRank(OK_SIZE_RATIO) * pace(OK_SIZE_SLOW, OK_SIZE_FAST); }

float MG117_PastaMachine::GetNowSize() const { return s_IngredTask ? s_IngredTask->scale.x : 0; }

bool MG117_PastaMachine::CheckIngredPosOK() const { return s_IngredTask && std::abs(GetNowSize() - p_IngredOKLen) <= tolerance(); }

// Without a ribbon the size is 0, so this is false like CheckIngredPosOK(), and showGuide() falls
// back to the field for too short.
bool MG117_PastaMachine::CheckIngredPosOver() const { return GetNowSize() > p_IngredOKLen + tolerance(); }

void MG117_PastaMachine::SetIngred()
{
    s_IngredTask          = copy(p_IngredData[variant(1)], object, p_CommandPosObj->position);
    s_IngredTask->scale.x = 0.01f;
}

// The field is as wide as the cut may be off.
void MG117_PastaMachine::showGuide()
{
    const int state = CheckIngredPosOK() ? 1 : CheckIngredPosOver() ? 2 : 0;
    for (int i = 0; i < std::ssize(s_GuideObj); ++i) {
        s_GuideObj[i]->setActive(i == state);
        s_GuideObj[i]->scale.x = LENGTH * tolerance();
    }
}

// ---- Play

Routine MG117_PastaMachine::play()
{
    constexpr float GLIDE = 28;    // to the tray, at the end

    SetIngred();
    while (s_ClearNum < CLEAR_MAX) {
        const vec3 seen = ktModel_Matrix::Get_ScreenTranse(p_CommandPosObj, true);
        s_CommandTask   = ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(object, int(seen.x), int(seen.y), 90, byRank(CUT_DIS),
                                                                               byRank(CUT_WID), false);
        bool isPointing = false;
        co_await playerTo([this, &isPointing] {
            if (!isPointing && GetNowSize() >= YAJI_SIZE) {
                s_YajiData->Line360_MdlPos_3D(p_CommandPosObj, MG_LINE_PAT_HASEN_01, {0, 180, 0});
                s_CommandTask->ktPassSideLineCommandYaji(s_YajiData);
                isPointing = true;
            }
            return s_CommandTask->ktCheckSideLineCommand() == LINE_MOVE_FLAG_COMMAND;
        });
        // Emptied as it is released, so that stopPlay() does not release it a second time while
        // cut() runs.
        std::exchange(s_CommandTask, {})->ktReleaseSideLineCommandTask();
        co_await cut();
    }
    for (const Ref<Object>& field : s_GuideObj) field->setActive(false);
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, GLIDE);
    // The last nest needs 14 + 20 = 34 counts in gather(). The 20 that cut() waits by default and
    // these 28 outlast it, so it lies in its place when the egg hatches.
    co_await frames(GLIDE);
    if (s_EggTask) hatch();
    sparkle();
    co_await frames(60);
}

void MG117_PastaMachine::stopPlay()
{
    if (s_CommandTask) std::exchange(s_CommandTask, {})->ktReleaseSideLineCommandTask();
    s_YajiData->Change(INST_OUT);
    SetToolIngredAnimStop();
}

Routine MG117_PastaMachine::cut()
{
    const bool        isRight = CheckIngredPosOK();
    const bool        isLate  = CheckIngredPosOver();
    const Ref<Object> ribbon  = std::exchange(s_IngredTask, {});
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    eff_EF_Cut_00::SetInit_Kill(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_Cut_00), m_objMainParent2D,
                                EF_CUT_PATTERN::NORMAL, seenAt(p_CommandPosObj))
        ->object->angles = CUT_EFFECT_ROT;
    if (isRight) {
        // The number before the increase is the place of the nest, 0 for the first. The lines
        // below already use the new count.
        run(this, gather(ribbon, s_ClearNum++));
        s_MoveSpdNum = std::min(s_MoveSpdNum + 1, SPD_MAX_NUM);
        MG_Count::plusMgCnt();
        markRight(s_GuideObj[1]);
        p_ToolIngredObj->scale = vec3(1 - 0.7f * float(s_ClearNum) / float(CLEAR_MAX));
        // As long as this runs, isWaitingForPlayer() is false.
        s_CutEndCheck          = run(this, wait(CUT_END_CHECK_CNT));
        if (s_ClearNum < CLEAR_MAX) SetIngred();
        else SetToolIngredAnimStop();
        co_await frames(ONE_OK_ANIM_CNT);
    } else {
        SetToolIngredAnimStop();
        showGuide();
        markMishap(p_CommandPosObj);
        _GameMainCommon::SetBouns(isLate ? eMG_BONUS_PIC_TYPE::_OSOI : eMG_BONUS_PIC_TYPE::_HAYAI, eMG_BONUS_MODE::_MODEL_ANIM_ONLY,
                                  OVER_TRAY);
        s_MoveSpdNum = std::max(s_MoveSpdNum - 1, 0);
        run(this, slitherOff(ribbon));
        co_await frames(NG_ANIM_CNT);
        SetIngred();
        SetToolIngredAnimStart();
    }
}

Routine MG117_PastaMachine::wait(float length) { co_await frames(length); }

// It rolls up, and joins those that are done. The egg jumps at each.
Routine MG117_PastaMachine::gather(Ref<Object> ribbon, int place)
{
    constexpr float ROLLS = 14, FLIES = 20, HEIGHT = 10;
    constexpr int   NEST = 1;

    const vec3  start  = ribbon->position;
    const float length = ribbon->scale.x;
    for (float count = 0; !countTo(count, ROLLS); co_await nextFrame()) {
        // Shrinking by twice this and shifting by once keeps the middle where it was: a ribbon of
        // length 1 lies from 0 to -18, in the end from -6.3 to -11.7, and the middle stays at -9,
        // where the nest is put.
        const float rolled = 0.35f * count / ROLLS;    // from each end
        ribbon->scale.x    = length * (1 - 2 * rolled);
        ribbon->position.x = start.x - LENGTH * length * rolled;
    }
    const Ref<Object> done = copy(p_ReadyData[variant(1)], object, start - vec3(LENGTH * length / 2, 0, 0));
    destroy(ribbon);
    // Rounded up, so that an odd number still fits into two rows. Of eight, place 5 is the second
    // in the second row: x is -0.6 - 6 = -6.6, z is -21 + 5.6 = -15.4.
    const int  row = (CLEAR_MAX + 1) / 2;
    const auto hop = task_ModelCircleJump::Entry(done, READY_POS + READY_DIV * vec3(place % row, 0, place / row), HEIGHT, FLIES);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    springBack(done, SQUASHED);
    if (place == NEST) s_EggTask = copy(p_EggData, done->need("place of the egg"));
    if (s_EggTask) springBack(s_EggTask, place == NEST ? vec3(0.1f) : SQUASHED);
}

void MG117_PastaMachine::hatch()
{
    const Ref<Object> bird = s_EggTask->need("bird");
    s_EggTask->need("egg")->setActive(false);
    bird->setActive(true);
    springBack(bird, vec3(0.3f));
    SoundManager::playSEone(SE::SE_TAMAGO_KAWAMUKI_MUKERU);
}

// It opens its eyes and wriggles out of the picture.
Routine MG117_PastaMachine::slitherOff(Ref<Object> ribbon)
{
    constexpr float LOOKS = 32, WAY = 70;

    const vec3        start  = ribbon->position;
    const float       length = std::max(ribbon->scale.x, 0.2f);
    const Ref<Object> face   = copy(p_SnakeData, object, start - vec3(LENGTH * length, 0, 0));
    springBack(face, vec3(0.1f));
    co_await frames(LOOKS);
    // LOOKS and this way out add up to NG_ANIM_CNT, which cut() waits before the next ribbon, so
    // NG_ANIM_CNT must stay above LOOKS. The squared t makes a slow start: after half the time it
    // has gone 17.5 of 70.
    for (float count = 0; !countTo(count, NG_ANIM_CNT - LOOKS); co_await nextFrame()) {
        const float t      = count / (NG_ANIM_CNT - LOOKS);
        const float shrink = 1 - 0.35f * std::abs(fullWave(2 * t));
        ribbon->scale.x    = length * shrink;
        ribbon->position   = start + vec3(-WAY * t * t, 0, 2 * fullWave(3 * t));
        ribbon->angles.y   = 8 * fullWave(3 * t);
        face->position     = ribbon->position - vec3(LENGTH * ribbon->scale.x, 0, 0);
    }
    destroy(ribbon);
    destroy(face);
}
