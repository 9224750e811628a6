#include "game/MG/MG005/MG005_Roll.hpp"

#include "engine/content/Filled.hpp"
#include "engine/look/Camera.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/tool_bowl.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/MG005/MG005_Roll_Data.hpp"
#include "game/MG/MG005/MG005_Roll_Ingred.hpp"
#include "game/MG/frames/pourIn.hpp"
#include "game/Menu/GameSelect/Menu_GameSelect_Item.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/Folders.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelDispChange.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG005_Roll, inherited<MG_Main>, positive(ROLL_PLAY_MAX), p_TimeLimit, BASE_NAME_DISP_CNT, NEXT_IN_CNT, START_MOVE_IN_CNT,
        START_CAMERA_CNT, MODEL_CHANGE_CNT, ONE_WAVE_CNT, END_WAIT_CNT, COMMAND_CONTINUE_SPD_UP_CNT, ITEM_SPD_RATIO, P_Y_ITEM_START,
        IN_INGRED_POS, NEXT_IN_DEPTH, PLAY_CAMERA_DATA, P_Y_ITEM_END, WAVE_START_SPD, WAVE_OUT_SPD, WAVE_DIV_MIN, WAVE_DIV_MAX,
        p_TouchCheckR, p_Bowl, p_BowlCollider, p_MeterTask);

namespace {

const VariantFiles VARIANTS("MG/005/MG005_", {0, 1, 2, 3, 5, 6});
constexpr auto     SPLASH = eEFF_SIBUKI_TYPE::_01_00;

}

// ---- Before the play

void MG005_Roll::Load()
{
    if (WAVE_OUT_SPD <= WAVE_START_SPD) ktDebug::Error("MG005_Roll: WAVE_OUT_SPD has to be above WAVE_START_SPD.");

    s_ParaNo = VARIANTS.played();
    s_Data   = VARIANTS.load(s_ParaNo)->need<MG005_Roll_Data>();
    s_Data->Load(s_ParaNo);
    ITEM_SET_DIV = s_Data->GetItemSetDiv();

    s_SibukiData = effPT_Sibuki_EX::Load(SPLASH);
    s_YajiTask   = MG_Line::Load(MG_LINE_PAT_ROLL);
}

void MG005_Roll::InitSet()
{
    fillBowl();
    standBowl();

    p_Item = s_Data->SetToolObj(p_Bowl);
    placeTool();
    p_Item->setActive(false);

    Menu_GameSelect_Item::SetObjItem_End(claimItem(foodItem(s_ParaNo), {p_Bowl}, p_Bowl->position), p_Bowl);
}

void MG005_Roll::fillBowl()
{
    const Ref<Object> food = copyOnto(s_Data->object, p_Bowl);
    s_Ingred               = food->add<MG005_Roll_Ingred>();
    s_Looks                = food->need<task_ModelDispChange>();
    s_Looks->SetChangeCnt(MODEL_CHANGE_CNT);
}

void MG005_Roll::standBowl() const
{
    p_Bowl->need<Body>()->isKinematic                     = true;
    p_BowlCollider->need<MeshCollider>()->material.bounce = 1;
    p_Bowl->need<tool_bowl>()->SetBowl_ColliderActive(true);
}

void MG005_Roll::StartSet()
{
    TimeSystem::setLimit(p_TimeLimit);
    p_MeterTask->SetMaxAndBlink(ROLL_PLAY_MAX);
    _GameMainCommon::SetGameStartWait();
}

// ---- The opening

void MG005_Roll::PreMainFunc()
{
    if (!isStageReady()) return;

    switch (s_PreMoveFlag) {
    case MG005_PRE_MOVE::BASE_NAME_DISP: nameFirstFood(); break;
    case MG005_PRE_MOVE::IN_INGRED_SET: beginPour(); break;
    case MG005_PRE_MOVE::IN_INGRED_ANIM: watchPours(); break;
    case MG005_PRE_MOVE::ITEM_IN: dropTool(); break;
    case MG005_PRE_MOVE::END_WAIT: break;
    }
}

void MG005_Roll::nameFirstFood()
{
    if (!std::exchange(s_NameFlag, true)) {
        MG_IngredName::SetIngredName_RecpeTbl();
        const int unread = NEXT_IN_CNT > 0 ? s_Data->GetInIngredNum() : 0;    // they come faster than one can read
        for (int pour = 1; pour <= unread; ++pour) nameLater(pour);
    }

    if (s_Data->GetInIngredNum() == 0) beginToolDrop();
    else if (countTo(s_Cnt, BASE_NAME_DISP_CNT)) s_PreMoveFlag = MG005_PRE_MOVE::IN_INGRED_SET;
}

void MG005_Roll::beginPour()
{
    if (NEXT_IN_CNT == 0) MG_IngredName::SetIngredName_RecpeTbl();
    const size_t next  = s_InIngredTask.size();
    const vec3   place = IN_INGRED_POS + vec3(0, 0, next % 2 == 0 ? NEXT_IN_DEPTH : -NEXT_IN_DEPTH);
    const auto   pour  = MG_InIngredAnim::Entry_Com(s_Data->p_InIngredData[next], place, true);
    pour->SetParent(object);
    pour->Set_ParticleSortingLayer();
    s_InIngredTask.push_back(pour);

    s_Cnt         = 0;
    s_PreMoveFlag = MG005_PRE_MOVE::IN_INGRED_ANIM;
}

void MG005_Roll::watchPours()
{
    const int come = std::ssize(s_InIngredTask);
    while (s_InShowNum < come && s_InIngredTask[s_InShowNum]->Get_InAnimStart()) showIngredient();

    const bool isNextDue = NEXT_IN_CNT > 0 ? countTo(s_Cnt, NEXT_IN_CNT) : !s_InIngredTask.back();
    if (come < s_Data->GetInIngredNum()) {
        if (isNextDue) s_PreMoveFlag = MG005_PRE_MOVE::IN_INGRED_SET;
    } else if (s_InShowNum == come && isNextDue) {
        beginToolDrop();
    }
}

void MG005_Roll::showIngredient()
{
    switch (s_Data->p_InIngredAnimType[s_InShowNum++]) {
    case MG005_IN_ANIM_TYPE::CHANGE: s_Looks->SetDispAnimModelNo(++s_InIngredChangeNum); break;
    case MG005_IN_ANIM_TYPE::PLUS: s_Looks->SetDispAnimModelNo_OnOff(++s_InIngredChangeNum, true); break;
    case MG005_IN_ANIM_TYPE::NOT_CHANGE: break;
    }
}

void MG005_Roll::beginToolDrop()
{
    p_Item->setActive(true);
    p_Item->position.y = P_Y_ITEM_START;
    SoundManager::playSEone(SE::SE_KYOTSU_OTOSU_HANNYOU);

    s_Cnt         = 0;
    s_PreMoveFlag = MG005_PRE_MOVE::ITEM_IN;
}

void MG005_Roll::dropTool()
{
    const bool isIn    = countTo(s_Cnt, START_MOVE_IN_CNT);
    p_Item->position.y = glm::mix(P_Y_ITEM_START, P_Y_ITEM_END, progress(s_Cnt, START_MOVE_IN_CNT));
    if (!isIn) return;

    PIC_CHANGE_NUM = s_Looks->GetLastModelNo() - s_InIngredChangeNum;
    s_CameraTask   = ktMoveCamera::Entry(p_Camera, PLAY_CAMERA_DATA, START_CAMERA_CNT);
    s_PreMoveFlag  = MG005_PRE_MOVE::END_WAIT;
    _GameMainCommon::ReleaseGameStartWait();
}

// ---- The play

// Only now: the recogniser notes where the bowl is on the screen, and the camera has been moving.
void MG005_Roll::JustStart()
{
    if (s_CameraTask) s_CameraTask->Release();

    // Round the food as it is seen: the bowl's own place is its foot.
    const vec2 middle = Camera::main()->toScreen(p_Bowl->worldPosition() + vec3(0, s_Data->p_SibukiDivY, 0));
    s_Command         = ktTouchCheck_Roll::SetTask(object, middle.x, middle.y, p_TouchCheckR, false);
    s_Command->ktSetRollCommandYaji_Object(s_YajiTask);
}

void MG005_Roll::MainFunc()
{
    if (!isPlaying()) return;

    s_TouchFlag    = false;
    s_CommandNGCnt = std::max(s_CommandNGCnt - ktSysDef::ktCOUNT_UP(), 0.f);

    switch (s_MoveFlag) {
    case MG005_MOVE::COMMAND: followFinger(); break;
    case MG005_MOVE::END_WAIT:
        if (countTo(s_Cnt, END_WAIT_CNT)) _GameMainCommon::GameEndInit();
        break;
    }
    wobbleBowl();
    placeTool();

    holdTimeUp(s_MoveFlag != MG005_MOVE::COMMAND);
    if (isTimeUp()) _GameMainCommon::GameEndInit();
}

void MG005_Roll::followFinger()
{
    constexpr int FINGERS_DIRECTION = 1;

    s_TouchFlag = s_Command->kt_CheckRollCommandTouch();
    if (s_TouchFlag) s_ItemR = s_Command->ktGetRollCommandPicAngle(FINGERS_DIRECTION);
    if (s_Command->kt_CheckRollCommand()) countCircle();
}

void MG005_Roll::countCircle()
{
    constexpr int GLIDING = 2;

    const vec3 surface = p_Bowl->position + vec3(0, s_Data->p_SibukiDivY, 0);
    effPT_Sibuki_EX::Entry(s_SibukiData, object, SPLASH, s_Data->p_SibukiColor, eEFF_SIBUKI_MOVE_PAT::DEF, surface, true);

    ++s_CommandNum;
    p_MeterTask->SetTarget(s_CommandNum, GLIDING);
    s_Looks->SetDispAnimModelNo(s_InIngredChangeNum + PIC_CHANGE_NUM * s_CommandNum / ROLL_PLAY_MAX);

    if (s_CommandNum < ROLL_PLAY_MAX) pushSpin();
    else finish();
}

void MG005_Roll::pushSpin()
{
    const float way             = s_Command->kt_CheckRollCommand(ROLL_CHECK_MUKI_R) ? 1 : -1;
    const bool  againstFastSpin = s_Ingred->GetSpd() * way <= -WAVE_START_SPD;
    if (!againstFastSpin || s_CommandNGCnt > 0) s_Ingred->SetAddSpd(way);

    s_WaveMoveR    = randomFloat(0, ktSysDef::KT_ROT_ONE);
    s_CommandNGCnt = COMMAND_CONTINUE_SPD_UP_CNT;
    SoundManager::playSEOnePitch(SE::SE_KYOTSU_BOUL_MAZERU, _GameMainCommon::climb());
}

void MG005_Roll::finish()
{
    markRight(p_Bowl);
    s_Command->ktReleaseRollCommandTask();

    s_Cnt      = 0;
    s_MoveFlag = MG005_MOVE::END_WAIT;
}

void MG005_Roll::ResultSet() { _GameMainCommon::GameResult(gradeByHalves(s_CommandNum, ROLL_PLAY_MAX)); }

// The food runs down behind the finish banner, and takes the tool along.
void MG005_Roll::EndWait()
{
    s_TouchFlag = false;
    wobbleBowl();
    placeTool();
}

// ---- What the spin moves

void MG005_Roll::wobbleBowl()
{
    const float speed = std::abs(s_Ingred->GetSpd());
    if (speed < WAVE_START_SPD) {
        if (const auto wobble = std::exchange(s_WaveTask, {})) wobble->Release(true);
        return;
    }
    if (!s_WaveTask) {
        s_WaveTask          = task_ModelWarning::EntryPlay(p_Bowl, {WAVE_DIV_MIN, 0, 0}, ONE_WAVE_CNT, eMODELWARNING_MODE::LOOP);
        s_WaveTask->enabled = true;    // a shake begins switched off in every scene with "Roll" in its name
    }

    const vec2 way = ktTouchCheck::towards(s_WaveMoveR) * wobbleWidth(speed);
    s_WaveTask->Set_MoveLen(way.x, 0, way.y);
}

// It goes on growing beyond WAVE_OUT_SPD.
float MG005_Roll::wobbleWidth(float speed) const
{
    const float range = WAVE_OUT_SPD - WAVE_START_SPD;
    return range > 0 ? glm::mix(WAVE_DIV_MIN, WAVE_DIV_MAX, (speed - WAVE_START_SPD) / range) : WAVE_DIV_MIN;
}

// The screen's right is -x, and its top is -z.
void MG005_Roll::placeTool()
{
    if (!s_TouchFlag) s_ItemR = ktMath::ktMath_RoundDeg(s_ItemR - s_Ingred->GetSpd() * ITEM_SPD_RATIO * ktSysDef::ktCOUNT_UP());

    const vec2 place   = -ITEM_SET_DIV * ktTouchCheck::towards(s_ItemR);
    p_Item->position.x = place.x;
    p_Item->position.z = place.y;
}
