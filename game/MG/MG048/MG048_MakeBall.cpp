/*
 * Lets the player make balls by hand until CLEAR_MAX are done. play() goes round once for each: a
 * lump is flicked from the bowl to the palm, a filling follows from the dish if the variant has
 * one, circling strokes make it round, and it spins on the finger before it jumps to its plate.
 * The steps share s_IngredObj, the lump in hand, and s_ClearNum, the number finished, which roll()
 * raises. Each step that waits for the player sets up its own finger check and clears it through
 * ReleaseCommand(), as stopPlay() does.
 */
#include "game/MG/MG048/MG048_MakeBall.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/world/Chance.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/MG/Common/hopInto.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG048/MG048_MakeBall_Data.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelDispChange.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG048_MakeBall_Data, p_TimeLimit, p_ChangeFadeCnt, p_BowlCommandDivY, p_BowlInData, p_IngredData, p_OnIngredData);
CONTENT(MG048_MakeBall, inherited<MG_RoutineMain>, ROLL_COMMAND_MAX, INGRED_MOVE_CNT, END_WAIT_CNT, WAVE_CNT, SPIN_CNT, DIV_Y_LAST_JUNP,
        DIV_Z_ROLL_YAJI, DIV_WAVE, BOWL_INGRED_SIZE_MIN, p_TouchCheckR, BASE_CAMERA_DATA, BOWL_CAMERA_DATA, END_CAMERA_DATA,
        filled(p_FileData), p_BowlObj, p_HandObj, p_DishObj, p_PalmPos, p_FingerPos, filled(p_PlatePos));

namespace {

constexpr vec3  HAND_AWAY{0, 0, 45};
constexpr float DISH_WAY = 40;    // to the left, out of the picture

// moveTo() is given seconds here, while the lengths of this game are counted in frames.
float secondsOf(float frames) { return frames / ktSysDef::_FPS_UPDATE; }

}

// ---- Setting up

void MG048_MakeBall::Load()
{
    s_GameData = copy(p_FileData[variant(int(p_FileData.size()) - 1)], object);
    ktModel_CameraMain::Set_MoveCameraInfo_MG(BOWL_CAMERA_DATA);
}

void MG048_MakeBall::InitSet()
{
    loadGuide(MG_LINE_PAT_YAJI_S);
    const Template<> curve = MG_Line::Load(MG_LINE_PAT_SLIDE_CURVE);
    s_RollYajiData         = MG_Line::EntryWithObject(object, curve);
    s_RollYajiData_D       = MG_Line::EntryWithObject(object, curve);

    s_BowlInObj = copy(s_GameData->p_BowlInData, p_BowlObj);
    // Remembered because the dish slides out after each filling; fetchLump() puts it back here
    // before it comes in again.
    s_DishPos   = p_DishObj->position;
    claimFood(variant(int(p_FileData.size()) - 1), p_BowlObj);
    setQuota(CLEAR_MAX);
}

float MG048_MakeBall::timeLimit() const { return s_GameData->p_TimeLimit; }

Routine MG048_MakeBall::opening()
{
    p_HandObj->setActive(true);
    // The hand already stands where it belongs. It is moved off first and then glides back to this
    // place.
    const vec3 place = p_HandObj->position;
    p_HandObj->position += HAND_AWAY;
    moveTo(p_HandObj, place, secondsOf(INGRED_MOVE_CNT), Ease::SINE_OUT);
    co_await frames(INGRED_MOVE_CNT);
}

// ---- Play

Routine MG048_MakeBall::play()
{
    while (true) {
        co_await fetchLump();
        if (s_GameData->p_OnIngredData) co_await fetchFilling();
        co_await roll();

        // Held apart from s_IngredObj, which fetchLump() overwrites with the next lump while this
        // ball may still be on its way.
        const Ref<Object> ball = s_IngredObj->object;
        co_await spinOnFinger();
        if (s_ClearNum == CLEAR_MAX) break;
        ktMoveCamera::Entry_Kill(p_Camera, BOWL_CAMERA_DATA, INGRED_MOVE_CNT);
        // Not awaited, so the player can already reach for the next lump while the ball flies.
        // roll() has raised s_ClearNum by now, hence the -1: the first ball takes place 0.
        run(this, jumpTo(ball, inTurn(p_PlatePos, s_ClearNum - 1), DIV_Y_LAST_JUNP));
    }
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, INGRED_MOVE_CNT);
    // This jump is awaited, unlike the others to the plate, so the hand leaves and the sparkle
    // comes only after it.
    co_await jumpTo(s_IngredObj->object, p_PlatePos.back(), DIV_Y_LAST_JUNP);
    moveTo(p_HandObj, p_HandObj->position + HAND_AWAY, secondsOf(INGRED_MOVE_CNT), Ease::SINE_IN);
    sparkle();
    co_await frames(END_WAIT_CNT);
}

void MG048_MakeBall::stopPlay() { ReleaseCommand(); }

// Whichever check is not running is passed over, so the flicks, the rolling and stopPlay() can
// share this. The arrows have to exist, so InitSet() must have run.
void MG048_MakeBall::ReleaseCommand()
{
    if (s_LineCommand) std::exchange(s_LineCommand, {})->ktReleaseLineCommandTask();
    if (s_RollCommand) std::exchange(s_RollCommand, {})->ktReleaseRollCommandTask();
    for (const auto& arrow : {s_YajiData, s_RollYajiData, s_RollYajiData_D}) arrow->Change(INST_OUT);
}

// ---- Into the hand

Routine MG048_MakeBall::flickToHand(Ref<Object> from, float height, MG048_COMMAND command)
{
    s_LineCommand = ktTouchCheck_Line::ktSetCheckLineCommandTask_ModelPosRot(object, from, p_PalmPos, true);
    s_LineCommand->ktPointOffset(0, height);
    s_LineCommand->ktSetLineCommandYaji(MG_LINE_PAT_YAJI_S, s_YajiData);
    s_Command = command;
    co_await playerTo([this] { return s_LineCommand->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND; });
    ReleaseCommand();
}

// No coroutine itself: the sound starts with the call, whether the hop that it returns is then
// awaited or run alongside.
Routine MG048_MakeBall::jumpTo(Ref<Object> food, Ref<Object> place, float height)
{
    SoundManager::playSE(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    return hopInto(food, place, height, INGRED_MOVE_CNT);
}

Routine MG048_MakeBall::fetchLump()
{
    co_await flickToHand(p_BowlObj, s_GameData->p_BowlCommandDivY, MG048_COMMAND::BOWL);

    s_IngredObj = copy(s_GameData->p_IngredData, object);
    s_IngredObj->SetChangeCnt(s_GameData->p_ChangeFadeCnt);
    s_IngredObj->object->setWorldPosition(p_BowlObj->worldPosition() + vec3(0, s_GameData->p_BowlCommandDivY, 0));

    // The lump just taken is counted in. With a CLEAR_MAX of 4, the values are 1/3, 2/3, 1 and
    // 4/3: the content shrinks evenly down to BOWL_INGRED_SIZE_MIN at the third lump, and the
    // fourth, being over 1, leaves the bowl empty.
    const float taken = float(s_ClearNum + 1) / float(CLEAR_MAX - 1);
    const vec3  left  = vec3(taken <= 1 ? glm::mix(1.f, BOWL_INGRED_SIZE_MIN, taken) : 0);
    springBack(s_BowlInObj, s_BowlInObj->scale * SQUASHED, left);

    if (s_GameData->p_OnIngredData) {
        p_DishObj->setActive(true);
        p_DishObj->position = s_DishPos;
        s_OnIngredObj       = copy(s_GameData->p_OnIngredData, p_DishObj);
        MG_IngredMove::Entry(p_DishObj, eINGRED_MOVE_MODE::IN, {}, -DISH_WAY, 0, INGRED_MOVE_CNT)->SetAutoKill();
    } else {
        // With no filling to fetch, the camera goes on at once; otherwise fetchFilling() sends it
        // there after the second flick.
        ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, INGRED_MOVE_CNT);
    }
    co_await jumpTo(s_IngredObj->object, p_PalmPos, DIV_Y_LAST_JUNP);
}

Routine MG048_MakeBall::fetchFilling()
{
    co_await flickToHand(p_DishObj, 0, MG048_COMMAND::DISH);

    ktMoveCamera::Entry_Kill(p_Camera, BASE_CAMERA_DATA, INGRED_MOVE_CNT);
    co_await jumpTo(s_OnIngredObj, s_IngredObj->object->need("top"), DIV_Y_LAST_JUNP);
    // The dish goes only after the jump has been awaited, so the filling is off it by then.
    MG_IngredMove::Entry(p_DishObj, eINGRED_MOVE_MODE::OUT, {}, DISH_WAY, 0, INGRED_MOVE_CNT)->SetAutoKill();
}

// ---- Rolled round

void MG048_MakeBall::SetRollCommand()
{
    constexpr float HALF_HIGH = 4;    // the finger rings what is seen, not the place where it lies

    const Ref<Object> lump   = s_IngredObj->object;
    // Measured just once, so lump and camera must have come to rest. They have: the camera's move
    // was started together with the last jump, both are given INGRED_MOVE_CNT, and the jump was
    // awaited.
    const vec2        middle = Camera::main()->toScreen(lump->worldPosition() + vec3(0, HALF_HIGH, 0));
    s_RollCommand            = ktTouchCheck_Roll::SetTask(object, middle.x, middle.y, p_TouchCheckR, false);
    s_RollCommand->ktSetRollCommandRecordFlag(true);
    s_RollYajiData->Line360_MdlPosOfs_3D(lump, {0, 0, -DIV_Z_ROLL_YAJI}, MG_LINE_PAT_SLIDE_CURVE, vec3(0));
    // On the opposite side and turned by half a circle, so that both arrows lead round the lump in
    // the same sense.
    s_RollYajiData_D->Line360_MdlPosOfs_3D(lump, {0, 0, DIV_Z_ROLL_YAJI}, MG_LINE_PAT_SLIDE_CURVE, {0, 180, 0});
    s_Command    = MG048_COMMAND::ROLL;
    s_CommandNum = 0;
}

Routine MG048_MakeBall::roll()
{
    SetRollCommand();
    co_await playerTo([this] {
        constexpr int TURNED = 0;

        s_IngredObj->object->angles.y = s_RollCommand->ktGetRollCommandPicAngle(TURNED);
        const auto status             = s_RollCommand->kt_CheckRollCommandStatus();
        // Acts only at the moment of touching or letting go. A completed round is handled after
        // this, so its order to put the arrows out comes last.
        if (status == ROLL_MOVE_FLAG_JUST_TOUCH || status == ROLL_MOVE_FLAG_JUST_RELEASE)
            for (const auto& arrow : {s_RollYajiData, s_RollYajiData_D})
                arrow->Change(status == ROLL_MOVE_FLAG_JUST_TOUCH ? INST_OUT_HALF : INST_IN_WAIT);

        if (s_RollCommand->kt_CheckRollCommand()) rollOnce();
        return s_CommandNum == ROLL_COMMAND_MAX;
    });
    ReleaseCommand();
    // Raised before the ball is put away: play() takes the end of the game and the place on the
    // plate from it, and fetchLump() the size of what is left in the bowl.
    ++s_ClearNum;
    MG_Count::plusMgCnt();
}

void MG048_MakeBall::rollOnce()
{
    constexpr vec3 PRESSED{1.14f, 0.88f, 1.14f};

    ++s_CommandNum;
    for (const auto& arrow : {s_RollYajiData, s_RollYajiData_D}) arrow->Change(INST_OUT);
    SoundManager::playSEOnePitch(SE::SE_KYOTSU_DANGO_MARUKUSURU, _GameMainCommon::climb());
    // One random angle gives both cosine and sine, so the hand is pushed level and by the same
    // DIV_WAVE in whichever direction.
    const float way = glm::radians(randomFloat(0, ktSysDef::KT_ROT_ONE));
    task_ModelWarning::EntryPlay(p_HandObj, DIV_WAVE * vec3(std::cos(way), 0, std::sin(way)), WAVE_CNT)->Set_SE(SE::SE_MAX);

    const float ratio = float(s_CommandNum) / float(ROLL_COMMAND_MAX);
    s_IngredObj->SetDispAnimModelNo_Ratio(ratio);
    springBack(s_IngredObj->object, PRESSED);
    // The filling lies on the lump while model 0 is shown and goes at the first change to another.
    // The field is emptied with it, so later rounds pass over this, as do variants without a
    // filling.
    if (s_OnIngredObj && s_IngredObj->GetRatioModelNo(ratio) > 0) destroy(std::exchange(s_OnIngredObj, {}));
}

// What is as round as a ball is shown off like one: it spins on the forefinger, which takes some balancing.
Routine MG048_MakeBall::spinOnFinger()
{
    constexpr float HOP = 8, SPEED = 24, SWAY = 3;
    constexpr vec2  BESIDE{-170, 30};

    const Ref<Object>   ball = s_IngredObj->object;
    const Ref<Animator> hand = p_HandObj->getBelow<Animator>();
    // Begun before the jump, so that the hand changes its pose while the ball is in the air.
    hand->play("points");
    co_await jumpTo(ball, p_FingerPos, HOP);
    markRight(ball, BESIDE);
    SoundManager::playSE(SE::SE_KYOTSU_KOROGASU);

    const float place = p_HandObj->position.x;
    for (float count = 0; !countTo(count, SPIN_CNT); co_await nextFrame()) {
        // Scaled by the step of the count, so the spin keeps pace with SPIN_CNT.
        ball->angles.y += SPEED * ktSysDef::ktCOUNT_UP();
        p_HandObj->position.x = place + SWAY * fullWave(count / SPIN_CNT);
    }
    // The loop ends without carrying out its last step, so the hand is set back exactly; otherwise
    // each ball could leave it a little to one side.
    p_HandObj->position.x = place;
    hand->play("open");
}
