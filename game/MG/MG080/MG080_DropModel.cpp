/*
 * Turns food out of a mould onto a dish by a flick, until CLEAR_MAX whole ones stand ready. play
 * loops over flick, which sorts the speed into s_SpdTblNo, and that class picks the path: SLOW
 * swings back for another try, GOOD lands whole, FAST breaks, and BUTTOBI_FAST bounces off the
 * dish. fall hands the loose food on in m_objFood, so land or flyAway has to follow it. The next
 * round gets a fresh mould, and a new dish too unless the food flew away. Once the time is up, no
 * new set is brought.
 */
#include "game/MG/MG080/MG080_DropModel.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktGesture.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG080_DropModel, inherited<MG_RoutineMain>, filled(SPD_SLOW, 3), DROP_MODEL_SLOW_ANIM_CNT, DROP_MODEL_BUTTOBI_ANIM_CNT,
        DROP_MODEL_BUTTOBI_ANIM_ALL_CNT, DROP_MODEL_BUTTOBI_RETURN_CNT, DROP_MODEL_END_WAIT, DROP_MODEL_NEXT_IN_CAMERA_CNT,
        P_X_DROP_MODEL_COMMAND_END, P_Z_DROP_MODEL, P_Y_DROP_MODEL_DISH, DIV_Y_DROP_MODEL_DISH_ON, DIV_DROP_MODEL_START,
        DIV_DROP_MODEL_SWING_MOVE, DROP_MODEL_MOVE_R, DROP_MODEL_ROTATE_R, DIV_X_DROP_MODEL_BUTTOBI, DIV_Y_DROP_MODEL_BUTTOBI,
        DROP_MODEL_BUTTOBI_R, BASE_CAMERA_DATA, NEAR_CAMERA_DATA, END_CAMERA_DATA, READY_POS, READY_DIV, READY_BEHIND, MAIN_OK, MAIN_BREAK,
        ITEM, DISH, p_StartPosObj);

// Indexed by the speed class of the flick, so the rows have to keep the order of that enum.
const MG080_DropModel::DROP_MODEL_SPD_TBL MG080_DropModel::DropModelSpdTbl[MAX] = {
    // swing fall
    {30, 30, SE::SE_KYOTSU_TOBUOTO_HANYOU},    // SLOW
    {12, 14, SE::SE_HOTDOG_TE_UGOKASU},        // GOOD
    {8, 10, SE::SE_HOTDOG_TE_UGOKASU},         // FAST
    {4, 6, SE::SE_HOTDOG_TE_UGOKASU},          // BUTTOBI_FAST
};

static vec3 towards(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees)), 0}; }

// ---- Setting up

void MG080_DropModel::InitSet()
{
    // Reckoned back from the landing point along DROP_MODEL_MOVE_R, so the swing and the fall lie
    // on one straight line.
    s_StartPos      = landingPoint() - DIV_DROP_MODEL_START * towards(DROP_MODEL_MOVE_R);
    s_SwingAfterPos = s_StartPos + DIV_DROP_MODEL_SWING_MOVE * towards(DROP_MODEL_MOVE_R);
    s_Arrow         = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_SPEED));

    ktGesture::EntryGesture();
    s_Dish = copy(DISH, object, dishPoint());
    makeMould();
    claimItem(foodItem(variant(0)), {s_Mould}, p_StartPosObj->worldPosition(), p_StartPosObj->angles);
    setQuota(CLEAR_MAX);
}

void MG080_DropModel::makeMould()
{
    s_Mould         = copy(ITEM, object, s_StartPos);
    s_Mould->angles = {0, 0, DROP_MODEL_ROTATE_R};
}

// The first mould comes from the kitchen, and turns over in its flight.
Routine MG080_DropModel::opening()
{
    MG_IngredName::SetIngredName_RecpeTbl();
    co_return;
}

// Waits for the mould to arrive, as the next flick starts from its resting place.
Routine MG080_DropModel::bringMould()
{
    makeMould();
    const auto hop = MG_IngredMove::Entry(s_Mould, eINGRED_MOVE_MODE::IN);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();
}

// ---- Play

Routine MG080_DropModel::play()
{
    constexpr float APART = 4;    // frames from the new dish to its mould

    while (s_ClearNum < CLEAR_MAX) {
        co_await flick();
        // The mould has swung back with the food still in it, so the same set is tried again.
        if (s_SpdTblNo == SLOW) continue;

        co_await fall();
        // Only the food is lost: the dish stays, and the empty mould leaves to the side opposite
        // to takeAway's before a new one comes.
        if (s_SpdTblNo == BUTTOBI_FAST) {
            co_await flyAway();
            ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, DROP_MODEL_BUTTOBI_RETURN_CNT);
            if (TimeSystem::isLimitEnd()) co_return;
            co_await leave(s_Mould, -MG_IngredMove::MOVE_WIDTH);
            co_await bringMould();
            continue;
        }

        const bool isWhole = s_SpdTblNo == GOOD;
        co_await land(isWhole);
        if (isWhole || !TimeSystem::isLimitEnd()) co_await takeAway(s_Dish, isWhole);    // or the last picture would be an empty table
        // Tested before the next set, which would come in for nothing after the last whole one.
        if (s_ClearNum == CLEAR_MAX) break;

        ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, DROP_MODEL_NEXT_IN_CAMERA_CNT);
        if (TimeSystem::isLimitEnd()) co_return;    // no new set, only to end there
        s_Dish = copy(DISH, object, dishPoint());
        // The dish hops in by itself; only the mould is waited for.
        MG_IngredMove::Entry(s_Dish, eINGRED_MOVE_MODE::IN)->SetAutoKill();
        co_await frames(APART);
        co_await bringMould();
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, 2 * DROP_MODEL_NEXT_IN_CAMERA_CNT);
    co_await frames(2 * DROP_MODEL_NEXT_IN_CAMERA_CNT);
    greet();
    sparkle();
    co_await frames(60);
}

void MG080_DropModel::stopPlay()
{
    if (s_TouchCommandTask) std::exchange(s_TouchCommandTask, {})->ktReleaseLineCommandTask();
    s_Arrow->Change(INST_OUT);
}

// Until the mould has swung, and back if that was too slow.
Routine MG080_DropModel::flick()
{
    constexpr float WOBBLE = 12;

    s_TouchCommandTask = ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_ModelPosRot(object, s_Mould, s_Dish, true);
    s_TouchCommandTask->ktSetLineCommandTask_Camera(p_Camera);
    s_TouchCommandTask->SetStartSpdCheck();
    s_TouchCommandTask->ktSetLineCommandYaji(s_Arrow);
    co_await playerTo([this] { return s_TouchCommandTask->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND; });
    s_SpdTblNo = GetDropModel_TblNo(s_TouchCommandTask);
    std::exchange(s_TouchCommandTask, {})->ktReleaseLineCommandTask();

    const DROP_MODEL_SPD_TBL& row = DropModelSpdTbl[s_SpdTblNo];
    SoundManager::playSEone(row.MoveSeNo);
    // The camera takes as long as swing and fall together, 26 frames for GOOD, so it is near when
    // the food lands.
    if (s_SpdTblNo != SLOW) ktMoveCamera::Entry_Kill(p_Camera, NEAR_CAMERA_DATA, row.SwingAnimCnt + row.FallAnimCnt);
    co_await swing(0, 1, row.SwingAnimCnt);
    if (s_SpdTblNo == BUTTOBI_FAST) SoundManager::playSEone(SE::SE_EVENT_CHARA_TOBIDASU);
    if (s_SpdTblNo != SLOW) co_return;

    const Ref<Object> food = s_Mould->need("pudding");
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
    for (float count = 0; !countTo(count, DROP_MODEL_SLOW_ANIM_CNT); co_await nextFrame())
        food->angles.z = WOBBLE * fullWave(3 * count / DROP_MODEL_SLOW_ANIM_CNT);
    // Straight again, and then back at s_StartPos, so the next flick meets the mould just as this
    // one did.
    food->angles.z = 0;
    co_await swing(1, 0, row.SwingAnimCnt);
}

MG080_DropModel::DROP_MODEL_COMMAND_SPD_ MG080_DropModel::GetDropModel_TblNo(Ref<ktTouchCheck_SpdLine> flick) const
{
    switch (flick->GetCommandSpd()) {
    case eTPSPEED::NORMAL: return GOOD;
    case eTPSPEED::FAST: return FAST;
    case eTPSPEED::MAX: return BUTTOBI_FAST;
    // For the other classes the measured length decides, with a limit by rank, so a flick that
    // misses NORMAL can still be GOOD.
    default: return flick->GetCommandSpdLength() < byRank(SPD_SLOW) ? SLOW : GOOD;
    }
}

Routine MG080_DropModel::swing(float from, float to, float length)
{
    for (float count = 0; !countTo(count, length); co_await nextFrame())
        s_Mould->position = glm::mix(s_StartPos, s_SwingAfterPos, glm::mix(from, to, count / length));
    // The loop stops short of the end, so it is set exactly; fall lets the food go from there.
    s_Mould->position = glm::mix(s_StartPos, s_SwingAfterPos, to);
}

// ---- What becomes of the food

Routine MG080_DropModel::fall()
{
    constexpr float IN_MOULD = 0.86f;    // there it is narrower

    const float       length = DropModelSpdTbl[s_SpdTblNo].FallAnimCnt;
    // A loose food takes the place of the one in the mould, which is hidden in the same step, so
    // the change does not show. It starts with the mould's tilt and is upright when it lands.
    const Ref<Object> food   = copy(MAIN_OK, object, s_SwingAfterPos);
    const vec3        size   = food->scale;
    s_Mould->need("pudding")->setActive(false);
    for (float count = 0; !countTo(count, length); co_await nextFrame()) {
        const float t  = count / length;
        food->position = glm::mix(s_SwingAfterPos, landingPoint(), t);
        food->angles.z = DROP_MODEL_ROTATE_R * (1 - t);
        food->scale    = size * vec3(IN_MOULD, 1 + 0.3f * t, IN_MOULD);
    }
    food->position = landingPoint();
    food->angles   = vec3(0);
    // Undoes the stretch: on the way it was 0.86 times as wide and grew towards 1.3 times its
    // height.
    food->scale    = size;
    m_objFood      = food;
}

Routine MG080_DropModel::land(bool isWhole)
{
    Ref<Object> food = m_objFood;
    run(this, swing(1, 0, DropModelSpdTbl[GOOD].SwingAnimCnt));    // or the mould would hide it
    if (isWhole) {
        SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
        MG_Count::plusMgCnt();
        ++s_ClearNum;
        markRight(food);
        // The new dish is not in m_objReady yet, so only the earlier ones bow here.
        greet();
    } else {
        SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_BECHA);
        destroy(food);
        food = copy(MAIN_BREAK, object, landingPoint());
        markMishap(food);
    }
    // Now it goes wherever the dish goes, to the ready ones or out of the picture.
    food->setParent(s_Dish);
    springBack(food, SQUASHED * food->scale, food->scale);
    co_await frames(DropModelSpdTbl[s_SpdTblNo].FallAnimCnt + DROP_MODEL_END_WAIT);
}

// A whole one joins those that are ready, and they bow to the newcomer.
Routine MG080_DropModel::takeAway(Ref<Object> dish, bool isWhole)
{
    constexpr float HEIGHT = 10, FRAMES = 20;

    // Runs beside the rest. What is to leave goes in as an argument, since play soon puts new
    // things into s_Mould and s_Dish.
    run(this, leave(s_Mould, MG_IngredMove::MOVE_WIDTH));
    if (!isWhole) {
        // A broken one is not waited for: the next set comes in while it goes.
        run(this, leave(dish, MG_IngredMove::MOVE_WIDTH));
        co_return;
    }
    const auto number = m_objReady.size();
    // Places with an even number form one row, odd ones are shifted by READY_BEHIND: the second
    // dish gets READY_POS + READY_DIV + READY_BEHIND.
    const vec3 place  = READY_POS + float(number) * READY_DIV + float(number % 2) * READY_BEHIND;
    const auto hop    = task_ModelCircleJump::Entry(dish, place, HEIGHT, FRAMES);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    m_objReady.push_back(dish);
    springBack(dish, SQUASHED);
}

Routine MG080_DropModel::leave(Ref<Object> thing, float width)
{
    const auto hop = MG_IngredMove::Entry(thing, eINGRED_MOVE_MODE::OUT, {}, width);
    co_await until([hop] { return hop->Get_End(); });
    destroy(thing);
}

void MG080_DropModel::greet()
{
    for (const Ref<Object>& dish : m_objReady) springBack(dish, SQUASHED);
}

// It bounces off the dish and turns somersaults out of the picture. For a while one looks after it.
Routine MG080_DropModel::flyAway()
{
    constexpr float WATCHED = 50;

    const Ref<Object> food = m_objFood;
    // Clears the other camera moves first, so that the watch alone steers.
    ktMoveCamera::releaseAll(p_Camera);
    const auto watch = ktMoveCamera::Entry_WatchModel(p_Camera, food);
    SoundManager::stopSE(SE::SE_EVENT_CHARA_TOBIDASU);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
    markMishap(s_Dish);
    springBack(s_Dish, SQUASHED);
    for (float count = 0; !countTo(count, DROP_MODEL_BUTTOBI_ANIM_ALL_CNT); co_await nextFrame()) {
        const float t  = count / DROP_MODEL_BUTTOBI_ANIM_CNT;
        // At t = 1 the food has gone the whole DIV_X and stands at its highest, DIV_Y. The loop is
        // bounded by a different count, so t may pass 1; then it goes on sideways and sinks.
        food->position = landingPoint() + vec3(DIV_X_DROP_MODEL_BUTTOBI * t, DIV_Y_DROP_MODEL_BUTTOBI * std::sin(glm::radians(90 * t)), 0);
        food->angles.z += DROP_MODEL_BUTTOBI_R * ktSysDef::ktCOUNT_UP();
        if (watch && count >= WATCHED) watch->Release();
    }
    destroy(food);
}
