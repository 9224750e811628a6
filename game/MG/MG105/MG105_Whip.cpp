#include "game/MG/MG105/MG105_Whip.hpp"
#include "engine/movement/Animator.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Water_EX.hpp"
#include "game/Common/eff/eff_EF_BuruBuru.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/Common/eff/eff_PT_MGNormalSmoke.hpp"
#include "game/Common/tool/MG_IngredMove.hpp"
#include "game/Common/tool/tool_konatsugi_00.hpp"
#include "game/MG/Common/VariantFiles.hpp"
#include "game/MG/MG105/MG105_Whip_Data.hpp"
#include "game/MG/frames/releaseIfEnded.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_Bofun.hpp"
#include "game/tasks/task_IngredIn.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelWarning.hpp"

CONTENT(MG105_Whip, inherited<MG_MoveMain>, OK_COMMAND_CNT, WARNING_CNT, OVER_COMMAND_CNT, PRE_ANIM_CNT, NG_ANIM_CNT, OK_ANIM_CNT,
        ITEM_UP_CNT, NEXT_POINT_MOVE_CNT, END_CAMERA_ANIM_CNT, FALL_CNT, END_WAIT_CNT, ONE_WAVE_CNT, BOB_CNT, DIV_Y_ITEM_MOVE,
        DIV_Y_ITEM_END_ANIM, P_Y_FALL_START, DIV_Y_BOB, WAVE_DIV_MIN, SQUEEZE, EMPTIED, CAMERA_LEAN, p_EarlyTouchFlag, p_GushaData,
        p_LightTask, END_KIRA_H, END_KIRA_W);

namespace {

constexpr SE CREAM = SE::SE_CREAM_IRERU_ONE;    // its note climbs, and tells the time too

// Pixels from the food, which is to be seen.
constexpr vec2 PRAISE_OFS{-95, 100}, MISHAP_OFS{-40, 10};

const VariantFiles VARIANTS("MG/105/MG105_", {0, 1, 2, 3, 4, 5, 6});

}

// ---- Setting up

void MG105_Whip::Load()
{
    s_VariantNo     = VARIANTS.played();
    s_BaseModelData = VARIANTS.load(s_VariantNo)->need<MG105_Whip_Data>();
    CLEAR_MAX       = s_BaseModelData->GetPlayMaxNum();
    loadGuide(MG_LINE_PAT_PRESS, p_2DMain);
    p_BuruEff = eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_BuruBuru);
    SoundManager::loadSE(CREAM);

    ktModel_CameraMain::Set_MoveCameraInfo_MG(PRE_ANIM_CNT > 0 ? s_BaseModelData->p_EndCamera : GetPointCamera());
}

void MG105_Whip::InitSet()
{
    // The kitchen's bag lies on its side, and stands up in its flight; its jug is larger.
    constexpr vec3  BAG{-3.1f, 7.9f, 0}, BAG_TURN{0, 0, -90}, JUG{7.1f, -4.6f, 0};
    constexpr float BAG_SIZE = 0.62f, JUG_SIZE = 0.71f;

    s_BaseModelObj    = copy(s_BaseModelData->p_BaseData, object);
    s_ItemObj         = copy(s_BaseModelData->p_ItemData, object, GetItemPos());
    s_ItemObj->angles = {0, 0, s_BaseModelData->p_ItemRotZ};
    s_KonatsugiTask   = s_ItemObj->getBelow<tool_konatsugi_00>();
    const vec3 place  = s_ItemObj->worldPosition();
    if (s_BaseModelData->p_StartItemBaseFlag) {
        claimItem(foodItem(s_VariantNo), {s_BaseModelObj}, s_BaseModelObj->worldPosition());
        s_ItemObj->setActive(false);
    } else if (s_KonatsugiTask) claimItem(foodItem(s_VariantNo), {s_ItemObj}, place + JUG, vec3(0), vec3(JUG_SIZE));
    else claimItem(foodItem(s_VariantNo), {s_ItemObj}, place + BAG, BAG_TURN, vec3(BAG_SIZE));

    if (s_KonatsugiTask) {
        s_KonatsugiTask->SetWater(effPT_Water_EX::Load(eEFF_WATER_TYPE::_00_00));
        s_BaseModelObj->getBelow<eff_PT_MGNormalSmoke>()->SetAppImmediately();    // what one pours onto is hot
        claimItem("MENU_GameSelect_takoyaki_00", {s_BaseModelObj}, s_BaseModelObj->worldPosition(), {0, 90, 0});
    }

    if (s_BaseModelData->p_StartBaseAnimFlag) s_BaseModelObj->setActive(false);
    SetIngred();
    setQuota(CLEAR_MAX);
}

float MG105_Whip::timeLimit() const { return s_BaseModelData->p_TimeLimit; }

bool MG105_Whip::playOpening()
{
    if (s_BaseModelObj->active() && !s_BaseMove) return true;

    if (!s_BaseMove) s_BaseMove = MG_IngredMove::Entry(s_BaseModelObj, eINGRED_MOVE_MODE::IN);
    s_BaseModelObj->setActive(true);
    return releaseIfEnded(s_BaseMove);
}

void MG105_Whip::JustStart()
{
    ktMoveCamera::Entry_Kill(p_Camera, GetPointCamera(), PRE_ANIM_CNT);
    if (s_ItemObj->active()) return;

    s_ItemObj->setActive(true);
    s_BaseMove = MG_IngredMove::Entry(s_ItemObj, eINGRED_MOVE_MODE::IN);
    SoundManager::playSE(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
}

// ---- From point to point

vec3 MG105_Whip::GetIngredPos() const { return s_BaseModelData->p_IngredPosTbl[s_ClearNum]; }

vec3 MG105_Whip::GetItemPos() const { return GetIngredPos() + s_BaseModelData->p_ItemStartDivPos; }

// It leans towards the point.
MOVE_CAMERA_PARA MG105_Whip::GetPointCamera() const
{
    MOVE_CAMERA_PARA view = s_BaseModelData->p_NearCamera;
    view.m_Vec3Pos += GetIngredPos() * vec3(CAMERA_LEAN, 0, CAMERA_LEAN);
    return view;
}

// Nothing is seen of it yet, but the bag shows its colour.
void MG105_Whip::SetIngred()
{
    const auto& looks = s_BaseModelData->p_IngredData;
    const int   look  = s_ClearNum % int(looks.size());
    s_IngredObj.push_back(copy(looks[look], object, GetIngredPos()));
    if (looks.size() < 2) return;

    const float filling = std::fmod(s_BaseModelData->p_ItenDefAnimFlame + float(look), float(looks.size()));
    ktModelAnim_Mecanim::ChangeAnim_Second(s_ItemObj->getBelow<Animator>(), 0, 0, filling);
}

// ---- Play

void MG105_Whip::MainFunc_Main()
{
    m_bLetGo = m_bLetGo || !ktInput::IsTpDat(0);
    switch (s_MoveFlag) {
    case START_CAMERA_ANIM:
        if (!countTo(s_Cnt, PRE_ANIM_CNT) || !releaseIfEnded(s_BaseMove)) break;
        s_YajiData->Line_MdlFollow(s_ItemObj->need("TouchYajiPos"), MG_LINE_PAT_PRESS);
        s_Cnt      = 0;
        s_MoveFlag = TOUCH_COMMAND;
        break;

    case TOUCH_COMMAND: waitForTouch(); break;
    case MOVE_COMMAND: squeeze(); break;

    case NG_ANIM:
        if (!countTo(s_Cnt, NG_ANIM_CNT)) break;
        destroy(s_IngredObj.back());
        s_IngredObj.pop_back();
        moveOn();
        break;

    case OK_ANIM:
        if (countTo(s_Cnt, OK_ANIM_CNT)) moveOn();
        break;

    case NEXT_POINT_MOVE:
        if (!releaseIfEnded(s_ItemMove)) break;
        if (!s_KonatsugiTask) SoundManager::playSE(SE::SE_CF1_KYOTSU_SCROLL_IDO);
        s_YajiData->Change(INST_IN);
        s_Cnt      = 0;
        s_MoveFlag = TOUCH_COMMAND;
        break;

    case END_CAMERA_ANIM:
        if (!countTo(s_Cnt, END_CAMERA_ANIM_CNT)) break;
        s_Cnt      = 0;
        s_MoveFlag = END_FUNC;
        break;

    case END_FUNC: dropToppings(); break;

    case END_WAIT:
        if (countTo(s_Cnt, END_WAIT_CNT)) _GameMainCommon::GameEndInit();
        break;
    }
}

void MG105_Whip::moveOn()
{
    const float arc = s_MoveFlag == OK_ANIM ? DIV_Y_ITEM_MOVE : 0;    // it only comes down again over a spoilt one

    SetIngred();
    s_ItemMove = task_ModelCircleJump::Entry(s_ItemObj, GetItemPos(), arc, NEXT_POINT_MOVE_CNT);
    ktMoveCamera::Entry_Kill(p_Camera, GetPointCamera(), NEXT_POINT_MOVE_CNT);
    SoundManager::playSE(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    s_MoveFlag = NEXT_POINT_MOVE;
}

void MG105_Whip::waitForTouch()
{
    countRound(s_Cnt, BOB_CNT);
    s_ItemObj->position.y = GetItemPos().y + DIV_Y_BOB * halfWave(s_Cnt / BOB_CNT);
    const bool isTouched  = p_EarlyTouchFlag ? m_bLetGo && ktCommon::chkTPcell_Camera(s_ItemObj, p_Camera)
                                             : ktCommon::chkTPcellJust_Camera(s_ItemObj, p_Camera);
    if (!isTouched) return;

    s_CommandCnt = 0;
    s_OkFlag     = false;
    m_bLetGo     = false;
    SoundManager::playSE(SE::SE_1ST_FINGER_TEST);
    SoundManager::playSE(CREAM);
    if (s_KonatsugiTask) s_KonatsugiTask->SetInAnim();
    s_MoveFlag = MOVE_COMMAND;
}

// ---- The hold

void MG105_Whip::squeeze()
{
    if (!ktInput::IsTpDat(0)) return letGo();

    const bool isOver = countTo(s_CommandCnt, OVER_COMMAND_CNT);
    swell();
    showWhenToLetGo();
    if (!isOver) return;

    stopSqueezing();
    SoundManager::playSE(SE::SE_CF1_MG088_BALLOON_TOBU);
    spoil("flies off");
}

// The bag rises with the cream, and gives a little with every pulse of the hand.
void MG105_Whip::swell()
{
    constexpr float PULSE_CNT = 20;

    shapeBag(SQUEEZE * (0.7f + 0.3f * fullWave(s_CommandCnt / PULSE_CNT)));
    s_ItemObj->position.y = GetItemPos().y + s_BaseModelData->p_ItemMoveY * progress(s_CommandCnt, OK_COMMAND_CNT);
    s_IngredObj.back()->need<Animator>()->play("grows", -1, 0, progress(s_CommandCnt, OVER_COMMAND_CNT));
}

// It grows thinner with every dollop that has left it.
void MG105_Whip::shapeBag(float squeezed) const
{
    if (s_KonatsugiTask) return;

    const float width = 1 - squeezed - EMPTIED * progress(float(s_ClearNum), float(CLEAR_MAX));
    s_ItemObj->scale  = {width, 1, width};
}

void MG105_Whip::showWhenToLetGo()
{
    constexpr float BESIDE = 110;

    if (s_CommandCnt <= OK_COMMAND_CNT) return s_YajiData->AnimFrame_Pat_Press();

    s_YajiData->AnimFrame(0, true);    // the hand is up: that is what to do now
    if (!std::exchange(s_OkFlag, true)) p_LightTask->EntryPTLightEx(s_IngredObj.back());
    if (s_WaveTask || s_CommandCnt < WARNING_CNT) return;

    s_WaveTask = task_ModelWarning::EntryPlay(s_ItemObj, {WAVE_DIV_MIN, 0, 0}, ONE_WAVE_CNT, eMODELWARNING_MODE::LOOP);
    eff_EF_BuruBuru::SetTask(p_2DMain, p_BuruEff, seenAt(s_ItemObj->need("TouchYajiPos")), BESIDE, 0);
}

void MG105_Whip::letGo()
{
    stopSqueezing();
    if (s_CommandCnt > OK_COMMAND_CNT) return succeed();

    task_Bofun::Entry_Relative(s_ItemObj, s_ItemObj, {1.2f, 0.9f, 1.2f}, {0.95f, 1.05f, 0.95f}, 0.12f, {}, 1, true);    // gulp
    SoundManager::playSE(SE::ZEFA4_MGCOM_BOYON);
    spoil("is slurped");
}

void MG105_Whip::stopSqueezing()
{
    SoundManager::stopSE(CREAM);
    if (s_WaveTask) std::exchange(s_WaveTask, {})->Release(true);
    if (s_KonatsugiTask) s_KonatsugiTask->SetReturnAnim();
    s_YajiData->Change(INST_OUT);
    shapeBag(0);
    s_Cnt = 0;
}

// Off the dollop, which is to be seen.
void MG105_Whip::SetEndItemMove()
{
    const float height = s_ItemObj->position.y + DIV_Y_ITEM_END_ANIM;
    moveTo(s_ItemObj, {KEEP, height, KEEP}, ITEM_UP_CNT / ktSysDef::_FPS_UPDATE, Ease::SINE_OUT);
}

void MG105_Whip::succeed()
{
    const Ref<Object> dollop = s_IngredObj.back();
    task_Bofun::Entry_Relative(dollop, dollop, {1.2f, 0.75f, 1.2f}, {0.92f, 1.12f, 0.92f}, 0.08f, {}, 1, true);
    SoundManager::playSEOnePitch(SE::SE_HOTDOG_SAUSAGE_OCHIRU, 1 + 0.06f * float(s_ClearNum));

    if (++s_ClearNum == CLEAR_MAX) return beginEnd();

    SetEndItemMove();
    MG_Count::plusMgCnt();
    markRight(dollop, PRAISE_OFS);
    s_MoveFlag = OK_ANIM;
}

// Too little goes back up into the bag, too much off through the kitchen.
void MG105_Whip::spoil(std::string_view way)
{
    const Ref<Object> dollop = s_IngredObj.back();
    SetEndItemMove();
    dollop->need<Animator>()->play(way, -1, 0.05f);
    eff_Gusha::Entry(p_GushaData, seenAt(dollop, MISHAP_OFS), NG_ANIM_CNT / 2, eEF_GUSHA_DIRECT::UL);
    s_MoveFlag = NG_ANIM;
}

// ---- The last one is done

void MG105_Whip::beginEnd()
{
    MG_IngredMove::Entry(s_ItemObj, eINGRED_MOVE_MODE::OUT, {}, -MG_IngredMove::MOVE_WIDTH)->SetAutoKill();
    ktMoveCamera::Entry_Kill(p_Camera, s_BaseModelData->p_EndCamera, END_CAMERA_ANIM_CNT);
    s_MoveFlag = END_CAMERA_ANIM;
}

// One after the other.
void MG105_Whip::dropToppings()
{
    const bool isAllDown = !s_BaseModelData->p_FallIngredData || s_FallNum == CLEAR_MAX;
    if (isAllDown) {
        if (!s_FallIngredTask) shine();
        return;
    }
    if (!countRound(s_Cnt, FALL_CNT)) return;

    const Ref<Object> topping = copy(s_BaseModelData->p_FallIngredData, s_IngredObj[s_FallNum]);
    topping->angles.y         = randomFloat(0, ktSysDef::KT_ROT_ONE);
    s_FallIngredTask = task_IngredIn::EntryKill(topping, P_Y_FALL_START, s_FallNum == 0 ? task_IngredIn::FALL_SE_DEF : SE::SE_NONE);
    ++s_FallNum;
}

void MG105_Whip::shine()
{
    MG_Count::plusMgCnt();
    sparkle(END_KIRA_W, END_KIRA_H)->SetDispFace();
    s_Cnt      = 0;
    s_MoveFlag = END_WAIT;
}
