#include "game/MG/MG141/MG141_OrosiGane.hpp"
#include "engine/content/Filled.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_ox.hpp"
#include "game/MG/Common/MG_IngredName.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/Common/func_SaveAnimID.hpp"
#include "game/MG/Common/inTurn.hpp"
#include "game/MG/MG141/MG141_OrosiGane_FallIngred.hpp"
#include "game/MG/MG141/MG141_OrosiGane_Ingred.hpp"
#include "game/MG/MG141/MG141_OrosiGane_Tool.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_IngredIn.hpp"
#include "game/tasks/task_ModelDispChange.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "game/tasks/task_ModelWarning.hpp"
#include "game/tasks/task_ToolIn.hpp"

CONTENT(MG141_OrosiGane, inherited<MG_MoveMain>, filled(MG141_CameraTbl, 2), filled(MG141_EndCameraTbl, 2), FAST_NG_CNT, P_X_NG_OUT_SET,
        DIV_2D_BURUBURU, GUSHA_POS_OFS, p_BuruPosDiv, p_HoldFlag, p_Parent3D, p_Parent2D, p_BowlObj, p_OKPosObj, p_StartBowlPosObj,
        p_MeterTask, p_LineKiraTask, p_BuruBuruData, p_GushaData, p_RecoveryEffect);

namespace {

constexpr eEFF_SIBUKI_TYPE JUICE = eEFF_SIBUKI_TYPE::_16_00;

const VariantFiles VARIANTS("MG/141/MG141_", {0, 1});

}

// ---- Setting up

void MG141_OrosiGane::created()
{
    p_BowlObj->setActive(false);
    MG_MoveMain::created();
}

void MG141_OrosiGane::Load()
{
    s_VariantNo  = VARIANTS.played();
    s_IngredData = VARIANTS.load(s_VariantNo)->need<MG141_OrosiGane_Ingred>();
    s_SibukiData = effPT_Sibuki_EX::Load(JUICE);
    loadGuide(s_IngredData->GetYajiNo(), p_Parent3D);

    ktModel_CameraMain::Set_MoveCameraInfo_MG(MG141_CameraTbl[s_IngredData->p_CameraNo]);
}

void MG141_OrosiGane::InitSet()
{
    claimFood(s_VariantNo, p_StartBowlPosObj);
    s_ToolObj        = copy(s_IngredData->p_ToolModelData, object);
    s_ToolTask       = MG141_OrosiGane_Tool::GetTask(s_ToolObj);
    s_BowlIngredTask = MG141_OrosiGane_Ingred::SetTask(p_BowlObj, s_ToolObj, s_IngredData);
    s_ToolObj->setActive(false);
    p_MeterTask->SetMaxAndBlink(INGRED_IN_MAX);
    run(this, setTable());
}

float MG141_OrosiGane::timeLimit() const { return s_IngredData->TIME_LIMIT; }

// ---- The opening: the food follows bowl and grater

// They come as soon as the kitchen's food has leapt out of the picture, while the camera is on its way: the table is never empty.
Routine MG141_OrosiGane::setTable()
{
    constexpr float LEAPS = 24;

    co_await frames(LEAPS);
    if (s_IngredData->p_FallAnimFlag) task_ToolIn::EntryKill(p_BowlObj);
    s_ToolObj->setActive(true);
    s_ToolInTask = task_ToolIn::Entry(s_ToolObj);
    s_MoveFlag   = START_TOOL_IN;
}

bool MG141_OrosiGane::playOpening()
{
    switch (s_MoveFlag) {
    case START_TOOL_IN:
        if (!s_ToolInTask->isEnd()) break;
        s_ToolInTask->Release();
        dropFood();
        s_MoveFlag = START_INGRED_IN;
        break;

    case START_INGRED_IN:
        if (!s_IngredInTask->isEnd()) break;
        s_IngredInTask->Release();
        p_MeterTask->FadeIn(MG_Meter::METER_FADE_DEF);
        s_MoveFlag = TOUCH_COMMAND;
        break;

    default: break;
    }
    return s_MoveFlag == TOUCH_COMMAND;
}

void MG141_OrosiGane::dropFood()
{
    s_IngredObj      = makeFood();
    s_ReturnPointObj = makeFood();
    s_ReturnPointObj->setActive(false);

    s_PrePos       = s_IngredObj->position;
    s_IngredInTask = task_IngredIn::Entry(s_IngredObj, P_Y_FALL_START);
    MG_IngredName::SetIngredName_RecpeTbl();
}

Ref<Object> MG141_OrosiGane::makeFood() const
{
    const Ref<Object> food = copy(s_IngredData->GetMainModelData(), s_ToolObj, s_IngredData->GetBasePosDev());
    food->angles           = {0, s_IngredData->p_IngredRY, 0};
    food->scale.x = food->scale.z = s_IngredData->p_IngredSizeW;
    return food;
}

void MG141_OrosiGane::JustStart()
{
    const vec3 slant = s_ToolObj->angles;
    const vec3 turn  = s_IngredData->GetYajiRollZeroFlag() ? vec3(0) : vec3(slant.x, slant.y, 0);
    s_YajiData->Line360_MdlPosOfs_3D(s_IngredObj, s_IngredData->GetYajiPosDev(), s_YajiData->GetPatternNo(), turn);
    takeIfHeld();
}

// ---- Play

void MG141_OrosiGane::MainFunc_Main()
{
    countHaste();

    switch (s_MoveFlag) {
    case TOUCH_COMMAND: takeIfTouched(ktCommon::chkTPcellJust_Camera(s_IngredObj, p_Camera)); break;
    case MOVE_COMMAND: followFinger(); break;
    case NG_RECOVERY: waitForRecovery(); break;
    case INGRED_FALL_END_WAIT: waitForPortions(); break;

    case END_WAIT:
        if (!countTo(s_Cnt, END_WAIT_CNT)) break;
        s_MoveFlag = NONE;
        _GameMainCommon::GameEndInit();
        break;

    default: break;
    }

    s_Pre2DPos = ktModel_Matrix::Get_ScreenTranse(s_IngredObj);
    IngredDataListFunc();
}

void MG141_OrosiGane::countHaste()
{
    s_BuruEffectCnt = std::max(s_BuruEffectCnt - ktSysDef::ktCOUNT_UP(), 0.f);
    s_FastCommandCnt += ktSysDef::ktCOUNT_UP();
    if (countTo(s_ResetCnt, FAST_RESET_CNT)) s_FastNGNum = 0;
}

void MG141_OrosiGane::takeIfTouched(bool isTouched)
{
    if (!isTouched) return;

    s_FastCommandCnt = s_BuruEffectCnt = 0;
    s_PrePos                           = s_IngredObj->position;
    s_YajiData->Change(INST_OUT_HALF);
    SoundManager::playSE(SE::SE_JYOUCHU_SOZAI_MOTU);
    s_MoveFlag = MOVE_COMMAND;
}

void MG141_OrosiGane::takeIfHeld() { takeIfTouched(p_HoldFlag && ktCommon::chkTPcell_Camera(s_IngredObj, p_Camera)); }

void MG141_OrosiGane::followFinger()
{
    const TPData& finger = ktInput::GetTpDat();
    if (!finger.m_bTouchOn) {
        s_YajiData->Change(INST_OUT_IN_WAIT);
        SoundManager::playSE(SE::SE_JYOUCHU_SOZAI_OKU);
        s_MoveFlag = TOUCH_COMMAND;
        return;
    }

    const ScreenUtilResult onGrater = ktScreenUtil::ktGetPointOnSquare(p_Camera, finger.m_vec3Touch.x, finger.m_vec3Touch.y, s_ToolObj);
    if (onGrater.m_bResult) rubTo(s_ToolTask->nearestInArea(s_ToolObj->toLocal(onGrater.m_vec3HitPosition)));
}

void MG141_OrosiGane::waitForRecovery()
{
    if (!s_RescveryTask->IsEnd()) return;

    std::exchange(s_RescveryTask, {})->Release();
    s_ReturnPointObj->setActive(false);
    s_IngredObj->setActive(true);
    s_IngredObj->position = s_IngredData->GetBasePosDev();
    SetChangeIngredModelAnim(s_IngredObj);

    s_YajiData->Change(INST_IN);
    s_FastNGNum = 0;
    s_MoveFlag  = TOUCH_COMMAND;
    takeIfHeld();
}

void MG141_OrosiGane::waitForPortions()
{
    if (!s_IngredAnimTask.empty() || s_AnimEndNum < INGRED_IN_MAX) return;

    markRight(p_OKPosObj)->SetAppMode(_EFF_PT_OX_APP_DEF::_EFF_PT_OX_APP_PT);
    ktMoveCamera::Entry_Kill(p_Camera, inTurn(MG141_EndCameraTbl, s_IngredData->p_CameraNo), END_WAIT_CNT);
    s_MoveFlag = END_WAIT;
}

bool MG141_OrosiGane::isWaitingForPlayer() const
{
    if (s_RescveryTask) return !s_RescveryTask->IsDirection();
    return s_MoveFlag == TOUCH_COMMAND || s_MoveFlag == MOVE_COMMAND || s_MoveFlag == NONE;
}

void MG141_OrosiGane::endByTime()
{
    if (s_RescveryTask) s_RescveryTask->SetStop();
    MG_MoveMain::endByTime();
}

void MG141_OrosiGane::ResultSet() { _GameMainCommon::GameResult(s_AnimEndNum >= INGRED_IN_MAX ? MINIGAMESCORE::GOOD : MINIGAMESCORE::BAD); }

// ---- Grating. Places and ways are in the grater's own space.

void MG141_OrosiGane::rubTo(vec3 place)
{
    s_IngredObj->position = {place.x, s_IngredObj->position.y, place.z};

    const vec3 way = s_IngredObj->position - s_PrePos;
    s_PrePos       = s_IngredObj->position;
    s_AnimInCommandCnt += glm::length(way);
    if (s_AnimInCommandCnt >= ANIM_IN_COMMAND_CNT_MAX) grate(way);

    if (s_AnimSetNum < INGRED_IN_MAX) return;
    s_YajiData->Change(INST_OUT);
    s_MoveFlag = INGRED_FALL_END_WAIT;
}

void MG141_OrosiGane::grate(vec3 way)
{
    s_YajiData->Change(INST_OUT);
    SoundManager::playSEOnePitch(SE::SE_SURIOROSU1, _GameMainCommon::climb());    // a hasty hand would take all channels
    if (s_WaveTask) s_WaveTask->Release(true);

    const int portions = int(s_AnimInCommandCnt / ANIM_IN_COMMAND_CNT_MAX);
    s_AnimInCommandCnt -= float(portions) * ANIM_IN_COMMAND_CNT_MAX;
    for (int i = 0; i < portions; ++i) {
        if (s_IngredData->p_FallAnimFlag) {
            dropPortion(s_IngredObj->position + way * float(i) / float(portions));
        } else {
            if (i == 0) squirt();
            ++s_AnimSetNum;
            SetMainCommandCnt();
        }
    }
    SetChangeIngredModelAnim(s_IngredObj);

    judgeHaste();
    shakeGrater(way);
    s_FastCommandCnt = 0;
}

void MG141_OrosiGane::dropPortion(vec3 place)
{
    if (std::ssize(s_IngredAnimTask) >= INGRED_ANIM_MAX) return;

    const float bowlX   = p_BowlObj->worldPosition().x;
    vec3        inWorld = s_ToolObj->toWorld({place.x, DIV_Y_FALL_START, place.z});
    inWorld.x           = std::clamp(inWorld.x, bowlX - BOWL_EDGE_X, bowlX + BOWL_EDGE_X);

    const vec3 overBowl = p_Parent3D->toLocal(inWorld) * vec3(1, 1, 0);
    s_IngredAnimTask.push_back(MG141_OrosiGane_FallIngred::SetTask(p_Parent3D, s_IngredData->GetFallModelData(), overBowl));
    ++s_AnimSetNum;
}

void MG141_OrosiGane::squirt()
{
    effPT_Sibuki_EX::Entry(s_SibukiData, s_IngredObj, JUICE, eEFF_SIBUKI_COLOR::SHOUGA, eEFF_SIBUKI_MOVE_PAT::DEF, vec3(0), true);
}

void MG141_OrosiGane::IngredDataListFunc()
{
    for (const auto& portion : s_IngredAnimTask) {
        if (!portion->CheckEnd()) continue;
        SetMainCommandCnt();
        portion->Release();
    }
    std::erase_if(s_IngredAnimTask, [](const auto& portion) { return !portion; });
}

void MG141_OrosiGane::SetMainCommandCnt()
{
    constexpr int METER_SPEED = 2;

    p_MeterTask->Set(++s_AnimEndNum, METER_SPEED);

    const float share = float(s_AnimEndNum) / INGRED_IN_MAX;
    if (!s_IngredData->p_ModelChangeAnimFlag) return s_BowlIngredTask->SetAnimFrameRatio(share);

    for (const auto& looks : s_BowlIngredTask->GetBowlModelObj()->getAllBelow<task_ModelDispChange>()) {
        looks->SetChangeCnt(BOWL_INGRED_FADE_CNT);
        looks->SetDispAnimModelNo_Ratio(share);
    }
}

void MG141_OrosiGane::SetChangeIngredModelAnim(Ref<Object> in_IngredObj) const
{
    constexpr float SHORT_OF_THE_END = 0.98f;    // where an animation that loops would begin anew

    const float share = float(s_AnimSetNum) / INGRED_IN_MAX;
    if (const auto wear = func_SaveAnimID::GetObj(in_IngredObj))
        ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(wear->GetModelAnimator(), 0, 0.f, share * SHORT_OF_THE_END);
    else in_IngredObj->scale.y = glm::mix(1.f, INGRED_SIZE_MIN, share);
}

// ---- Haste

// One grating counts once, however many portions it made.
void MG141_OrosiGane::judgeHaste()
{
    if (!s_IngredData->p_FuttobiNGFlag || s_FastCommandCnt >= FAST_NG_CNT || s_AnimSetNum >= INGRED_IN_MAX) return;

    s_ResetCnt = 0;
    if (++s_FastNGNum >= FAST_NG_NUM) flyOff();
    else SetBuruburu();
}

void MG141_OrosiGane::SetBuruburu()
{
    if (s_BuruEffectCnt > 0 || s_FastNGNum < FAST_NG_ANIM_START_NUM) return;

    const float danger = float(s_FastNGNum - FAST_NG_ANIM_START_NUM) / (FAST_NG_NUM - FAST_NG_ANIM_START_NUM);
    s_BuruEffectCnt    = glm::mix(FAST_NG_EFFECT_DIV_MAX_CNT, FAST_NG_EFFECT_DIV_MIN_CNT, danger);

    const vec3  moved = ktModel_Matrix::Get_ScreenTranse(s_IngredObj) - s_Pre2DPos;
    const float angle = glm::degrees(std::atan2(moved.y, moved.x));
    const vec3  place = p_Parent3D->toLocal(s_IngredObj->worldPosition());

    const auto waves = eff_EF_BuruBuru::SetTask(p_Parent2D, p_BuruBuruData, place, DIV_2D_BURUBURU, angle);
    waves->SetScale(vec3(BURU_SIZE));
    waves->SetScreenTransObj(p_Camera, p_Parent3D, s_IngredObj, p_BuruPosDiv);
    SoundManager::playSEone(SE::SE_CF1_MG536_BURUBURU);
}

void MG141_OrosiGane::shakeGrater(vec3 way)
{
    const float angle = std::atan2(way.z, way.x);
    const float reach = glm::mix(WAVE_DIV, WAVE_NG_DIV, float(s_FastNGNum) / FAST_NG_NUM);

    s_WaveTask = task_ModelWarning::EntryPlay(s_ToolObj, vec3(std::cos(angle), 0, std::sin(angle)) * reach, FAST_RESET_CNT);
    s_WaveTask->Set_SE(SE::SE_MAX);
}

// A copy flies; the food itself waits on the grater, hidden.
void MG141_OrosiGane::flyOff()
{
    const Ref<Object> flown = makeFood();
    flown->position         = s_IngredObj->position;

    // Since an earlier flight it has stood outside the grater, where the food's scale would mean another size.
    s_ReturnPointObj->setParent(s_ToolObj);
    s_ReturnPointObj->setActive(true);

    for (const Ref<Object>& standIn : {flown, s_ReturnPointObj}) {
        standIn->scale = s_IngredObj->scale;
        SetChangeIngredModelAnim(standIn);
        standIn->setParent(p_Parent3D);
    }

    s_RescveryTask = task_ModelRecovery::Entry(flown, s_ReturnPointObj);
    s_RescveryTask->Set_Jump({P_X_NG_OUT_SET, 0, 0}, {0, vec3(s_ToolObj->angles).y + s_IngredData->p_IngredRY, 0});
    s_RescveryTask->Set_MoveRot(s_ReturnPointObj->angles);
    s_RescveryTask->Set_Gusha(p_GushaData, GUSHA_POS_OFS, eEF_GUSHA_DIRECT::UL);
    s_RescveryTask->Set_LineParent(p_Parent2D);
    s_RescveryTask->SetEndEffect(p_LineKiraTask);
    s_RescveryTask->SetRecoveryEffect(p_RecoveryEffect, p_Parent2D);

    s_IngredObj->setActive(false);
    s_YajiData->Change(INST_OUT);
    s_MoveFlag = NG_RECOVERY;
}
