/*
 * Drops a knob of butter into the pan, lets a finger lead it about, and ends once each marked
 * point has been touched, the butter is used up or the time is out. MainFunc runs one step a frame
 * according to s_MoveFlag, which goes from START_FALL through COMMAND to END_CAMERA and END_WAIT;
 * the last two are reached only when the pan is fully buttered. StartSet has to come first, since
 * it makes the butter and the points the steps work on. Once landed, butter and points share the
 * pan's own space, so their places can be compared directly. The result is the share of points
 * that were touched.
 */
#include "game/MG/MG018/MG018_Butter.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Common/eff/eff_PT_Smoke_00.hpp"
#include "game/Common/eff/eff_PT_bubble.hpp"
#include "game/Common/tool/MG_TriggerModelFunc.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG018/MG018_Butter_Mark.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSystem.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktMoveCamera.hpp"
#include "game/model/ktScreenUtil.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_CellFade.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(MG018_Butter, inherited<MG_Main>, p_TimeLimit, DIV_INGRED_MOVE_MAX, P_Y_INGRED_START_POS, FALL_SPD, FLYPAN_DIV, EDGE_MARK_SET_NUM,
        MARK_SET_DIV, MARK_CHECK_DIV, P_Y_MARK, DIV_Y_2D_TOUCH_INGRED, MOVE_EFFECT_CNT, SOUND_CNT_MAX, END_CAMERA_DATA, END_CAMERA_CNT,
        END_ANIM_CNT, KIRA_W, KIRA_H, CIRCLE_KIRA_NUM, p_StartAnimX, p_StartAnimY, p_Flypan, p_SmokeObj, p_Face, p_TouchCollis,
        p_IngredData, p_MarkData, p_KiraParticle, p_BubbleParticle);

// ---- Setting up

void MG018_Butter::Load() { s_YajiData = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_ZIGZAG)); }

void MG018_Butter::InitSet()
{
    setStove(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_MIN);

    const auto smoke = eff_PT_Smoke_00::GetComponent(p_SmokeObj);
    smoke->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_WHITE, 1);
    smoke->SetParticlePower(_ePPT_SMOKE_00_TYPE_DEF::_ePPT_SMOKE_00_TYPE_BLACK, 0);

    const Ref<Object> start = newObject("StartPosObj", object);
    start->position         = {p_StartAnimX, p_StartAnimY, 0};
    claimItem(foodItem(variant(0)), {start}, start->worldPosition());
    claimItem("MENU_GameSelect_Frypan00", {p_Flypan}, p_Flypan->worldPosition());
}

void MG018_Butter::StartSet()
{
    TimeSystem::setLimit(int(p_TimeLimit));

    s_IngredObj      = copy(p_IngredData, object, {0, P_Y_INGRED_START_POS, 0});
    s_IngredTrigger  = MG_TriggerModelFunc::SetInit(s_IngredObj);
    // Only this child is shrunk as the butter melts. The holder, s_IngredObj, keeps its scale, so
    // the bubbles hung under it need their own scaling in MainFunc.
    s_IngredModelObj = s_IngredObj->need("MG018_00_00");
    s_IngredObj->need("MG018_00_02")->setActive(false);
    ktModelUtil::SetLayer(s_IngredObj, eSYS_LAYER_DEF::eL_3D_01, true);    // so that it never sinks into the pan's wall

    layOutMarks();
    SoundManager::playSE(SE::SE_KYOTSU_OTOSU_HANNYOU);
}

// A grid over the bottom, and a ring round it.
void MG018_Butter::layOutMarks()
{
    // With the defaults the grid is 8 wide, so i runs from 0 to 63. Its corners lie outside the
    // round bottom and are left out: the butter is kept within that circle, and a point too far
    // beyond it could never be touched.
    for (int i = 0; i < gridWidth() * gridWidth(); ++i)
        if (CheckPointInOK(GetCheckPointX(i), GetCheckPointZ(i))) addMark(GetCheckPointX(i), GetCheckPointZ(i));

    for (int i = 0; i < EDGE_MARK_SET_NUM; ++i) {
        const float angle = glm::radians(360.f * float(i) / float(EDGE_MARK_SET_NUM));
        // These lie at the very radius that SetIngredPoint_AreaIn holds the butter to, so it can
        // reach them. They skip CheckPointInOK, where rounding could throw some of them out. With
        // 32 points they stand 11.25 degrees apart.
        addMark(FLYPAN_DIV * std::cos(angle), FLYPAN_DIV * std::sin(angle));
    }
}

void MG018_Butter::addMark(float x, float z) { s_MarkTbl.push_back(MG018_Butter_Mark::SetTask(p_Flypan, p_MarkData, x, P_Y_MARK, z)); }

// One step more than the width, so that the columns get past the far rim. With a radius of 8 and
// steps of 2.5 it is 10.5 * 2 / 2.5 = 8.4, cut to 8, and x runs from -8 to 9.5.
int MG018_Butter::gridWidth() const { return int((FLYPAN_DIV + MARK_SET_DIV) * 2 / MARK_SET_DIV); }

float MG018_Butter::GetCheckPointX(int in_No) const { return -FLYPAN_DIV + MARK_SET_DIV * float(in_No % gridWidth()); }

float MG018_Butter::GetCheckPointZ(int in_No) const
{
    // Shifts every other point by a quarter of a step. No. 10 in a grid 8 wide is column 2, row 1:
    // x = -8 + 2.5 * 2 = -3 and z = -8 + 2.5 * 1.25 = -4.875. As 8 is even, whole columns shift;
    // an odd width would alternate from row to row instead.
    const float stagger = in_No % 2 == 0 ? 0.25f : 0;
    return -FLYPAN_DIV + MARK_SET_DIV * (float(in_No / gridWidth()) + stagger);
}

// ---- Play

void MG018_Butter::JustStart()
{
    constexpr float GUIDE_SIZE = 1.7f;    // from rim to rim

    // Over the pan's middle, but a little nearer than the butter, which would hide it.
    s_YajiData->Line3D(glm::mix(p_Flypan->worldPosition(), m_objCamera->worldPosition(), 0.1f));
    s_YajiData->CellLineScale_Per(GUIDE_SIZE, 1, GUIDE_SIZE);
}

void MG018_Butter::MainFunc()
{
    if (ktSystem::GetPause()) return;                        // in a pause every held finger seems to be lifted
    // If the butter lands before play begins, s_MoveFlag is COMMAND already and this line holds
    // the sliding back until then.
    if (!isPlaying() && s_MoveFlag != START_FALL) return;    // the butter comes in during the countdown

    switch (s_MoveFlag) {
    case START_FALL: fall(); break;
    case COMMAND: slide(); break;
    case END_CAMERA: meltAway(); break;
    case END_WAIT:
        if (countTo(s_Cnt, END_ANIM_CNT)) _GameMainCommon::GameEndInit();
        break;
    }

    // Asked after the step and only in COMMAND: a last point touched on the final frame has moved
    // on to END_CAMERA by now, and the clock can't cut the closing scene short.
    if (s_MoveFlag == COMMAND && isTimeUp()) _GameMainCommon::GameEndInit();
    if (s_BubbbleTask) ktParticle::SetScale(s_BubbbleTask, s_IngredModelObj->scale);
}

void MG018_Butter::ResultSet()
{
    _GameMainCommon::GameResult(_GameMainCommon::GetScore_Ratio(progress(float(butteredNum()), float(s_MarkTbl.size()))));
}

void MG018_Butter::fall()
{
    s_IngredObj->position.y -= FALL_SPD * ktSysDef::ktCOUNT_UP();
    // Either test ends the fall, so the butter stops at the pan's height even if the trigger
    // reports nothing.
    if (s_IngredObj->position.y <= p_Flypan->position.y || s_IngredTrigger->CheckHit()) land();
}

void MG018_Butter::land()
{
    s_IngredObj->moveInto(p_Flypan);
    // From here on the position is in the pan's space. Starting in the middle matters to melt as
    // well: s_PreIngredPos is zero too, so the landing doesn't count as way travelled.
    s_IngredObj->position = vec3(0);

    SoundManager::playSE(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);
    SoundManager::playLoopSE(SE::SE_KYOTSU_YAKU_LOOP_CHU);

    s_BubbbleTask = eff_PT_bubble::Entry(p_BubbleParticle, ePPT_BUBBLE_TYPE_DEF::_BUTTER, vec3(0, 1, 0), false);
    s_BubbbleTask->moveInto(s_IngredObj);
    s_MoveFlag = COMMAND;
}

// ---- Sliding and melting

void MG018_Butter::slide()
{
    // The order counts. The finger places the butter, the clamp brings it back into the pan, and
    // only then is the way measured, so that dragging outside the rim costs no more butter than
    // the path it really takes.
    takeOrLetGo();
    if (s_TouchFlag) IngredMoveFunc_Touch();
    SetIngredPoint_AreaIn();
    melt();
    butterMarks();

    // Asked before the butter is checked for being used up: if the last point is touched with the
    // last of it, the pan counts as done.
    if (butteredNum() == std::ssize(s_MarkTbl)) beginEnd();
    else goOnMelting();
}

// A finger that is down already picks it up in passing.
void MG018_Butter::takeOrLetGo()
{
    // To take it, the finger has to be on the butter; to keep it, being down is enough. Otherwise
    // a quick finger that outruns the butter would lose it.
    const bool isHeld = s_TouchFlag ? ktInput::IsTpDat(0) : ktCommon::chkTPcell_Camera(s_IngredObj, p_Camera);
    if (isHeld == s_TouchFlag) return;

    s_TouchFlag = isHeld;
    SoundManager::playSE(isHeld ? SE::SE_JYOUCHU_SOZAI_MOTU : SE::SE_JYOUCHU_SOZAI_OKU);
    s_YajiData->Change(isHeld ? INST_OUT : INST_OUT_IN_WAIT);
}

void MG018_Butter::IngredMoveFunc_Touch()
{
    const vec3             finger = ktInput::GetTpDat().m_vec3Touch;
    const ScreenUtilResult inPan  = ktScreenUtil::ktGetPointOnSquare(p_Camera, finger.x, finger.y + DIV_Y_2D_TOUCH_INGRED, p_TouchCollis);
    // The hit is in world space and has to be turned into the pan's. Where the finger misses the
    // collider the butter stays where it was.
    if (inPan.m_bResult) s_IngredObj->position = p_Flypan->toLocal(inPan.m_vec3HitPosition);
}

void MG018_Butter::SetIngredPoint_AreaIn()
{
    vec3& place = s_IngredObj->position;
    place.y     = 0;
    // Pulls it back along the line to the middle: (12, 0, 5) is 13 away and becomes about (7.4, 0,
    // 3.1). Height is cleared first so that it doesn't add to the length.
    if (const float away = glm::length(place); away > FLYPAN_DIV) place *= FLYPAN_DIV / away;
}

void MG018_Butter::melt()
{
    const vec3 way = s_IngredObj->position - s_PreIngredPos;
    s_PreIngredPos = s_IngredObj->position;
    if (std::abs(way.x) > 0.01f || std::abs(way.z) > 0.1f) SetMoveEffectObj();

    // Adds up the path, not the distance from the start, so going back and forth uses butter too.
    // After 55 of 220 the size is 0.75. Steps too small for a smear still count.
    s_MoveDivCnt += glm::length(way);
    s_PreIngredSize         = 1 - progress(s_MoveDivCnt, DIV_INGRED_MOVE_MAX);
    s_IngredModelObj->scale = vec3(s_PreIngredSize);
}

// The trail shows at once what the points take half a second to show.
void MG018_Butter::SetMoveEffectObj()
{
    const Ref<Object> smear = copy(p_MarkData, p_Flypan, s_IngredObj->position + vec3(0, P_Y_MARK, 0));
    task_CellFade::EntryTask_Kill(smear, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, MOVE_EFFECT_CNT, 1, 1, 0, true, true);
}

void MG018_Butter::butterMarks()
{
    for (const auto& mark : s_MarkTbl) {
        const vec3 away = s_IngredObj->position - mark->GetPos();
        // Compares squares, so 3.5 means a reach of about 1.87, and it stays the same however
        // small the butter gets. Height is left out because the points lie P_Y_MARK above the
        // butter's own origin. Touching a point again does nothing, as SetModel returns early.
        if (away.x * away.x + away.z * away.z <= MARK_CHECK_DIV) mark->SetModel();
    }
}

int MG018_Butter::butteredNum() const
{
    return int(std::ranges::count_if(s_MarkTbl, [](const auto& mark) { return mark->GetHitFlag(); }));
}

void MG018_Butter::goOnMelting()
{
    constexpr float GUIDE_STEP = 0.05f;    // of its size

    // With SOUND_CNT_MAX at 5 the steps are sixths: a hiss at size 1, then at 0.83, 0.67, 0.5,
    // 0.33, 0.17 and finally at 0.
    if (s_PreIngredSize <= 1 - float(s_SoundCnt) / float(SOUND_CNT_MAX + 1)) {
        SoundManager::playSEone(SE::SE_KYOTSU_YAKU_ONESHOT_KYOU);    // the first comes a frame after the landing's
        ++s_SoundCnt;
    }
    // The size changes only while the butter is held, so this passes at most once after each
    // release. Let go at 0.9, it passes and stores 0.9; the next time needs 0.85 or less.
    if (!s_TouchFlag && s_PreIngredSize <= s_PreSacle - GUIDE_STEP) {
        s_YajiData->Change(INST_OUT_IN_WAIT);
        s_PreSacle = s_PreIngredSize;
    }
    if (s_PreIngredSize > 0) return;

    s_YajiData->Change(INST_OUT);
    stopBubbles();
    _GameMainCommon::GameEndInit();
}

// ---- The whole pan shines

void MG018_Butter::beginEnd()
{
    ktMoveCamera::Entry_Kill(p_Camera, END_CAMERA_DATA, END_CAMERA_CNT);
    s_YajiData->Change(INST_OUT);
    s_StartFrypanRot = p_Flypan->worldAngles();
    s_Cnt            = 0;
    s_MoveFlag       = END_CAMERA;
}

void MG018_Butter::meltAway()
{
    // Counted before the size and the tilt are set, and the way out comes after them, so the last
    // frame still draws the end of both movements.
    const bool isGone       = countTo(s_Cnt, END_CAMERA_CNT);
    s_IngredModelObj->scale = vec3(s_PreIngredSize * (1 - progress(s_Cnt, END_CAMERA_CNT)));
    levelPan();
    if (!isGone) return;

    stopBubbles();
    p_Face->setActive(true);
    springBack(p_Face, vec3(0.3f), vec3(1.2f));
    SoundManager::playSEone(SE::MG02_BLOOM);
    eff_PT_CircleKira::Entry(p_KiraParticle, 0, 0, KIRA_H, KIRA_W, END_ANIM_CNT, CIRCLE_KIRA_NUM);
    // END_WAIT uses the same counter and would be cut short by what END_CAMERA left in it.
    s_Cnt      = 0;
    s_MoveFlag = END_WAIT;
}

// By the shorter way round.
void MG018_Butter::levelPan()
{
    const vec3 from  = s_StartFrypanRot;
    // A tilt of 350 goes on to 360 instead of all the way back to 0, while one of 10 goes down to
    // 0. The turn about y is kept.
    const vec3 level = {from.x < 180 ? 0 : 360, from.y, from.z < 180 ? 0 : 360};
    p_Flypan->setWorldAngles(glm::mix(from, level, progress(s_Cnt, END_CAMERA_CNT)));
}

// Emptying the reference is what stops MainFunc from scaling bubbles that have been stopped.
void MG018_Butter::stopBubbles() { ktParticle::Stop(std::exchange(s_BubbbleTask, {})); }
