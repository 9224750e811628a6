#include "game/MG/MG061/MG061_HandMixer.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_handmixer_00.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG061/MG061_HandMixer_Bowl.hpp"
#include "game/MG/MG061/MG061_HandMixer_Ingred.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(MG061_HandMixer, inherited<MG_RoutineMain>, ROLL_PLAY_MAX, ROLL_PLUS_NUM_KYOU, NG_PLUS_OUT_CNT_SLOW, NG_PLUS_OUT_CNT_FAST,
        NG_PLUS_OUT_CNT_MAX, NEXT_IN_CNT, PRE_IN_CNT, JUMP_CNT, END_WAIT_CNT, P_Y_MIXER_START, P_Y_MIXER_BASE, P_Y_MIXER_OUT,
        P_X_MIXER_CENTER, P_Z_MIXER_CENTER, DIV_TOOL_MOVE, IN_INGRED_POS, P_X_START_BOWL, DIV_Y_START_JUNP, NEXT_IN_DEPTH, END_CAMERA_DATA,
        p_TouchCheckR, p_Bowl, p_RollCenter, p_HandMixer, p_SwitchPos, p_WindData, p_MeterTask);

using enum TOOL_HANDMIXER_SWITCH_;

namespace {

const VariantFiles VARIANTS("MG/061/MG061_", {0, 1, 2});
constexpr SE       MOTOR = SE::SE_MIXER_DOUSA;

}

// ---- Setting up

void MG061_HandMixer::Load()
{
    s_IngredTask      = copyOnto(VARIANTS.load(VARIANTS.played()), p_Bowl)->need<MG061_HandMixer_Ingred>();
    s_BichaData       = MG_RecoveryWipe::Load(s_IngredTask->p_BichaType);
    s_SibukiData      = effPT_Sibuki_EX::Load(eEFF_SIBUKI_TYPE::_01_00);
    s_SibukiData_Kyou = effPT_Sibuki_EX::Load(eEFF_SIBUKI_TYPE::_20_00);
    s_YajiData_Roll   = MG_Line::Load(MG_LINE_PAT_ROLL);
    SoundManager::loadSE(MOTOR);
    loadGuide(MG_LINE_PAT_TOUCH);
}

static constexpr float X_START_VIEW = 10;    // between the bowl and its ice

void MG061_HandMixer::InitSet()
{
    s_IngredTask->SetHat(p_HandMixer->object);
    p_HandMixer->object->setActive(false);
    p_WindData->setActive(false);
    if (s_IngredTask->p_StartBowl) {
        p_Bowl->position.x = P_X_START_BOWL;
        const auto view    = ktModel_CameraMain::Get_CameraInfoMove();    // the camera is still on its way there
        ktModel_CameraMain::Set_MoveCameraInfo_MG(view.m_vec3Pos + vec3(X_START_VIEW, 0, 0), view.m_vec3Rot, view.m_fLen);
    }
    claimFood(VARIANTS.played(), p_Bowl);
}

void MG061_HandMixer::setUpStart()
{
    CLEAR_MAX = ROLL_PLAY_MAX;
    p_MeterTask->SetMaxAndBlink(ROLL_PLAY_MAX);
}

// ---- The opening

Routine MG061_HandMixer::opening()
{
    const int pours = std::ssize(s_IngredTask->p_InIngredData);

    MG_IngredName::SetIngredName_RecpeTbl();
    for (int number = 0; number < pours; ++number) nameLater(number + 1);
    if (s_IngredTask->p_StartBowl) co_await jumpOntoBase();
    for (int number = 0; number < pours; ++number) {
        co_await frames(NEXT_IN_CNT);
        run(this, pour(number));
    }
    co_await until([this, pours] { return s_InIngredNum == pours; });

    p_HandMixer->object->setActive(true);
    p_HandMixer->SetColliderActive(true);
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);
    co_await moveMixer(P_Y_MIXER_START, P_Y_MIXER_BASE);

    s_BowlTask = p_Bowl->add<MG061_HandMixer_Bowl>();    // which shakes it where it stands now
    s_BowlTask->SetBowlOutCntMax(NG_PLUS_OUT_CNT_MAX);
}

// All that is done above the bowl rises with it.
Routine MG061_HandMixer::jumpOntoBase()
{
    const float height = s_IngredTask->p_MainSetY;
    const auto  hop    = MG_IngredMove::Entry(copy(s_IngredTask->p_StartBowl, object), eINGRED_MOVE_MODE::IN, {}, MG_IngredMove::MOVE_WIDTH,
                                              MG_IngredMove::MOVE_HEIGHT, JUMP_CNT);
    co_await until([hop] { return hop->Get_End(); });
    hop->Release();

    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    const auto jump = task_ModelCircleJump::Entry(p_Bowl, {0, height, 0}, DIV_Y_START_JUNP, JUMP_CNT);
    ktMoveCamera::Entry_Relative_Kill(p_Camera, 0, {-X_START_VIEW, height, 0}, vec3(0), JUMP_CNT);
    co_await until([jump] { return jump->IsEnd(); });
    jump->Release();
    springBack(p_Bowl, SQUASHED);

    P_Y_MIXER_BASE += height;
    IN_INGRED_POS.y += height;
    END_CAMERA_DATA.m_Vec3Pos.y += height;
    p_RollCenter->position.y += height;
}

Routine MG061_HandMixer::pour(int number)
{
    const vec3 place = IN_INGRED_POS + vec3(0, 0, number % 2 == 0 ? NEXT_IN_DEPTH : -NEXT_IN_DEPTH);
    co_await pourUnnamed(s_IngredTask->p_InIngredData[number], place, object);
    s_IngredTask->SetPicNo(++s_InIngredNum);
}

Routine MG061_HandMixer::moveMixer(float from, float to)
{
    for (float count = 0; !countTo(count, PRE_IN_CNT); co_await nextFrame())
        p_HandMixer->SetCenterPos(P_X_MIXER_CENTER, glm::mix(from, to, count / PRE_IN_CNT), P_Z_MIXER_CENTER);
    p_HandMixer->SetCenterPosY(to);
}

// ---- Play

Routine MG061_HandMixer::play()
{
    s_YajiData->Line_MdlFollow(p_SwitchPos, MG_LINE_PAT_TOUCH);
    co_await playerTo([this] { return SwitchCommandFunc(); });
    s_YajiData->Change(INST_OUT);

    SetCommand();
    co_await playerTo([this] { return whip(); });
    while (s_ClearNum < ROLL_PLAY_MAX) {
        co_await runOver();
        SetCommand();
        co_await playerTo([this] { return whip(); });
    }
    co_await liftOut();
}

void MG061_HandMixer::stopPlay() { SetSwitchFunc(OFF); }

// True when it changes the speed. The switch that is on already does nothing.
bool MG061_HandMixer::SwitchCommandFunc()
{
    const auto pressed = p_HandMixer->CheckTouchButtonR(p_Camera) ? ON_R : p_HandMixer->CheckTouchButtonB(p_Camera) ? ON_B : s_PowerNo;
    if (pressed == s_PowerNo) return false;

    SoundManager::playSE(SE::SE_KYOTSU_RANGE_SWITCH);
    SetSwitchFunc(pressed);
    s_TouchFlag = true;
    return true;
}

void MG061_HandMixer::SetSwitchFunc(TOOL_HANDMIXER_SWITCH_ in_SwitchNo)
{
    constexpr float SLOW_PITCH = 0.8f, FAST_PITCH = 1.25f;

    s_PowerNo = in_SwitchNo;
    s_IngredTask->SetSiwtchNo(s_PowerNo);
    p_HandMixer->SetSwitchChange(s_PowerNo);
    p_WindData->setActive(s_PowerNo != OFF);

    if (s_PowerNo == OFF) SoundManager::stopSE(MOTOR, 0.3f);
    else SoundManager::playSEone(MOTOR, true, 0.7f, s_PowerNo == ON_R ? FAST_PITCH : SLOW_PITCH);
}

void MG061_HandMixer::SetCommand()
{
    s_RollFlag = false;
    s_Command  = ktTouchCheck_Roll::SetTask_Model(object, p_RollCenter, p_TouchCheckR, false);
    s_Command->ktSetRollCommandYaji_Object(s_YajiData_Roll);
}

bool MG061_HandMixer::whip()
{
    constexpr int FINGERS_DIRECTION = 1;

    if (!s_RollFlag) SwitchCommandFunc();
    s_TouchFlag = s_TouchFlag && ktInput::IsTpDat();
    s_RollFlag  = !s_TouchFlag && s_Command->kt_CheckRollCommandTouch();
    p_HandMixer->SetWaveFlag(!s_RollFlag);
    if (!s_RollFlag) return false;

    // The screen's right is -x, and its top is -z.
    const vec2 place = -DIV_TOOL_MOVE * ktTouchCheck::towards(s_Command->ktGetRollCommandPicAngle(FINGERS_DIRECTION));
    p_HandMixer->SetCenterPos(P_X_MIXER_CENTER + place.x, P_Y_MIXER_BASE, P_Z_MIXER_CENTER + place.y);

    if (!s_Command->kt_CheckRollCommand()) return false;
    countCircle();
    return s_ClearNum >= ROLL_PLAY_MAX || s_BowlTask->CheckBowlOut();
}

void MG061_HandMixer::countCircle()
{
    constexpr int GLIDING = 2;

    const bool isFast = s_PowerNo == ON_R;
    const vec3 place  = p_Bowl->position + vec3(0, s_IngredTask->GetSurfaceY(), 0);
    const auto splash = [&](Template<> data, eEFF_SIBUKI_TYPE type) {
        effPT_Sibuki_EX::Entry(data, object, type, s_IngredTask->p_SibukiColor, eEFF_SIBUKI_MOVE_PAT::DEF, place, true);
    };
    splash(s_SibukiData, eEFF_SIBUKI_TYPE::_01_00);
    if (isFast) splash(s_SibukiData_Kyou, eEFF_SIBUKI_TYPE::_20_00);
    SoundManager::playSEOnePitch(isFast ? SE::SE_KYOTSU_OTOSU_BECHA : SE::SE_KYOTSU_BOUL_MAZERU, _GameMainCommon::climb());

    s_ClearNum += isFast ? ROLL_PLUS_NUM_KYOU : 1;
    p_MeterTask->SetTarget(std::min(s_ClearNum, ROLL_PLAY_MAX), GLIDING);
    s_IngredTask->SetWhipped(float(s_ClearNum) / float(ROLL_PLAY_MAX));
    s_BowlTask->SetAddBowlOutCnt(isFast ? NG_PLUS_OUT_CNT_FAST : NG_PLUS_OUT_CNT_SLOW);
}

// It spatters the player, and the mixer keeps a dollop on its head.
Routine MG061_HandMixer::runOver()
{
    std::exchange(s_Command, {})->ktReleaseRollCommandTask();
    s_BowlTask->SetBowlOutCnt(s_PowerNo == ON_R ? NG_PLUS_OUT_CNT_FAST : NG_PLUS_OUT_CNT_SLOW);
    p_HandMixer->SetWaveFlag(true);
    s_IngredTask->GrowHat();

    const auto splats = MG_RecoveryWipe::SetTask(p_Camera, object, s_BichaData);
    markMishap(p_Bowl);
    co_await until([splats] { return splats->CheckEnd(); });
    splats->Release();
}

// It draws up a peak as it leaves.
Routine MG061_HandMixer::liftOut()
{
    std::exchange(s_Command, {})->ktReleaseRollCommandTask();
    SetSwitchFunc(OFF);
    s_BowlTask->SetBowlOutCnt(0);
    s_IngredTask->SetEnd();
    markRight(p_Bowl);

    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, PRE_IN_CNT);
    co_await moveMixer(P_Y_MIXER_BASE, P_Y_MIXER_OUT);
    p_HandMixer->object->setActive(false);
    co_await frames(END_WAIT_CNT - PRE_IN_CNT);
}
