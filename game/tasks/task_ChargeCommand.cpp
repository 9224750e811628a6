/*
 * Counts strokes along one screen direction and turns the count into a filling, swinging arrow and
 * an end result. While the state is CHECK, frame() runs check(), which plays the bob, drains the
 * count after a rest and reads the next stroke. endWith() then fixes the result once, and
 * playEnd() runs the chosen animation up to END. s_CommandNum drives the fill, the swing and the
 * outcome, while s_AnimCnt is the one clock for both the bob and the end animations.
 */
#include "game/tasks/task_ChargeCommand.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include "game/tasks/Counting.hpp"

#include <glm/common.hpp>

CONTENT(task_ChargeCommand);

using enum MOVE_CHARGE_COMMAND;

task_ChargeCommand::task_ChargeCommand() : s_SE(SE::SE_GOCHISOU_EAT) {}

Ref<task_ChargeCommand> task_ChargeCommand::EntryTask(Ref<Camera> in_Camera, Ref<Object> in_PosObj, float r, int CommandMax,
                                                      Ref<MG_Line> YajiTask, Ref<MG_Line> SlideYajiTask, int CommandOverMax)
{
    return EntryTask_XRoll(in_Camera, in_PosObj, r, 0, CommandMax, YajiTask, SlideYajiTask, CommandOverMax);
}

Ref<task_ChargeCommand> task_ChargeCommand::EntryTask_XRoll(Ref<Camera> in_Camera, Ref<Object> in_PosObj, float r, float rx, int CommandMax,
                                                            Ref<MG_Line> ChargeYajiTask, Ref<MG_Line> SlideYajiTask, int CommandOverMax)
{
    const Ref<Object> holder = newObject("ChargeCommand_Base", in_PosObj);
    // Two nested objects keep the motions apart: the holder takes the tip and is what moveArrows()
    // shifts, the inner one takes the turn. On a single object the turn and the tip would mix.
    const Ref<Object> turned = newObject("ChargeCommand", holder);
    holder->angles.x         = rx;
    turned->angles.y         = ktSysDef::KT_ROT_ONE - r + 90;

    const auto task        = turned->add<task_ChargeCommand>();
    task->s_pOyaObj        = holder;
    task->s_pBasePosObj    = in_PosObj;
    task->s_ChargeYajiTask = ChargeYajiTask;
    task->s_SlideYajiTask  = SlideYajiTask;
    task->s_CommandMax     = CommandMax;
    task->s_CommandOverMax = CommandOverMax;
    task->s_CommandR       = r;
    task->s_CommandMoveR   = ktMath::ktMath_RoundDeg(r + 180);

    // The sizes are still 1 here, so each axis gets -0.6 + 1.0 * |its part of the direction|. An
    // axis along the stroke swells by 0.4, one across it shrinks by 0.6. The model size is
    // multiplied in later, by DIV_X_MOVE_SIZE() and DIV_Z_MOVE_SIZE().
    const vec2 swell  = task->DIV_X_MOVE_SIZE_DEF() + task->DIV_XZ_CHANGE_SIZE_DEF() * glm::abs(ktTouchCheck::towards(r));
    task->s_SizeXMove = swell.x;
    task->s_SizeZMove = swell.y;

    // The check line works in screen coordinates, so the charged object's place is projected
    // through the camera once, at entry.
    const vec3 pixel = ktModel_Matrix::Get_ScreenTranse(in_Camera, in_PosObj->worldPosition(), nullptr, true);
    const auto line =
        ktTouchCheck_Line::ktSetCheckLineCommandTask(turned, pixel.x, pixel.y, r, CHARGE_COMMAND_LENGTH, CHARGE_COMMAND_CHECK_WID, false);
    line->ktSetCheckLineCommandStartTouchWid(CHARGE_COMMAND_CHECK_WID_START);
    line->ktSetLineCommandYajiNotOut(true);
    line->ktSetLineCommandYaji(MG_LINE_PAT_SLIDE_2, SlideYajiTask);
    task->s_CommandCheckTask = line;

    task->placeArrows();
    return task;
}

void task_ChargeCommand::placeArrows()
{
    s_ChargeYajiTask->Line360_MdlPos_3D(object, MG_LINE_PAT_CHARGE_00, vec3(0));
    for (const Ref<MG_Line>& arrow : {s_SlideYajiTask, s_ChargeYajiTask}) {
        arrow->SetParent(object);
        arrow->MoveLocal_Scale({0, arrow == s_ChargeYajiTask ? DIV_Y_BASE_YAJI : 0, 0});
        arrow->Rot(vec3(0), eMATH_PLANE_DEF::eMATH_PLANE_XY);
    }
    s_SlideYajiTask->CellLineScale_Per(DIV_SLIDE_YAJI_X, 1, s_SizeZ);
    s_ChargeYajiTask->AnimFrame(0, true);
    // DIV_ANIM_MOVE() and DIV_ONE_ANIM_MOVE() multiply by this, so the arrows' travel fits the
    // size they are drawn at.
    s_BaseSize = s_ChargeYajiTask->getCellLineScale_Base().x;
}

void task_ChargeCommand::SetMultiNo(MGMULTI_NO_DEF in_MultiNo)
{
    s_MultiNo = in_MultiNo;
    if (s_CommandCheckTask) s_CommandCheckTask->SetMultiNo(in_MultiNo);
}

void task_ChargeCommand::SetModelSizeXZ(float SizeX, float SizeZ)
{
    s_SizeX = SizeX;
    s_SizeZ = SizeZ;
    // The start width follows the larger side but never drops below its default: sizes 0.5 and 2
    // double it, 0.5 and 0.5 leave it.
    if (s_CommandCheckTask)
        s_CommandCheckTask->ktSetCheckLineCommandStartTouchWid(int(CHARGE_COMMAND_CHECK_WID_START * std::max({SizeX, SizeZ, 1.f})));
    s_ChargeYajiTask->CellLineScale_Per(SizeX, 1, SizeZ);
    s_SlideYajiTask->CellLineScale_Per(SizeZ * DIV_SLIDE_YAJI_X, 1, SizeZ);
}

// SetModelSizeXZ() writes the same width, so a width set here lasts only if it comes after the
// size.
void task_ChargeCommand::SetStartTouchWid(int StartTouchWid) { s_CommandCheckTask->ktSetCheckLineCommandStartTouchWid(StartTouchWid); }

CHARGE_COMMAND_END_STATUS task_ChargeCommand::GetEndStatus() const
{
    // A result that is already fixed still reads as NONE while the multi number is not accepted,
    // just as frame() stands still then.
    return ktCommon::CheckMultiCommandOK(s_MultiNo) ? s_EndStatus : CHARGE_COMMAND_END_STATUS::NONE;
}

// With EndAnimFlag this only leaves a request: check() picks an end animation, and the END state
// calls back with false to tear everything down. Without it the teardown happens at once.
void task_ChargeCommand::ReleaseTask(bool EndAnimFlag)
{
    s_EndReleaseFlag = true;
    if (EndAnimFlag) return;

    for (const Ref<MG_Line>& arrow : {s_ChargeYajiTask, s_SlideYajiTask}) {
        if (!arrow) continue;
        arrow->Change(INST_OUT);
        // The arrows hang below the holder, so they must move to the charged object before the
        // holder is destroyed.
        arrow->SetParent(s_pBasePosObj);
    }
    destroy(s_pOyaObj);
}

void task_ChargeCommand::frame()
{
    // Cleared ahead of the early return, so that CheckJustPlay() does not keep reporting an old
    // stroke during a pause.
    s_JustPlayFlag = false;
    if (timeScale() == 0 || !ktCommon::CheckMultiCommandOK(s_MultiNo)) return;

    switch (s_MoveFlag) {
    case CHECK: check(); break;
    case GOOD_END_ANIM: playEnd(CHARGE_COMMAND_LAST_ANIM_CNT, 1, 0); break;
    case LOW_END_ANIM: playEnd(CHARGE_COMMAND_LAST_ANIM_CNT, 0.5f, 0); break;
    case NG_END_ANIM: playEnd(CHARGE_COMMAND_NG_LAST_ANIM_CNT, 1, DIV_NG_SIZE); break;
    // The finished task stays, with its result readable, until ReleaseTask() has been asked for.
    case END:
        if (s_EndReleaseFlag) ReleaseTask(false);
        break;
    }
}

bool task_ChargeCommand::isHalted() const
{
    return _GameMainCommon::IsGameStatusCheck(GAME_STATUS_CHECK_::GAME_END) || (s_StatusFlag & F_CHARGE_COMMAND_STATUS_COMMAND_STOP);
}

void task_ChargeCommand::check()
{
    // The request comes before the halt test, so a task can still be ended after the game is over.
    if (s_EndReleaseFlag) return endOnRequest();
    if (s_AnimFlag) bob();
    if (isHalted()) return;

    // The order counts: draining first means the tests below see this frame's count, and
    // waitForReturn() needs s_Pre_2D to hold the touch of the frame before.
    drain();
    if (s_ReturnWaitFlag) waitForReturn();
    s_Pre_2D = ktInput::GetTpDat().m_vec3Touch;

    // Full, and the last bob has run out. This is how a charge that can burst succeeds: the player
    // reaches CommandMax and then holds still for one bob, which is shorter than the rest that
    // starts the drain.
    const bool hasSettled = CheckCheckEnd() && !s_AnimFlag;
    if (!s_ReturnWaitFlag && s_CommandCheckTask->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) countStroke(hasSettled);
    else if (hasSettled) endWith(GOOD_END_ANIM);
}

void task_ChargeCommand::endOnRequest()
{
    // Only a charge without a burst limit can be good here. With CommandMax 5 and CommandOverMax
    // 8, a request at 6 strokes plays LOW_END_ANIM, and endWith() records NG.
    if (!canBurst()) endWith(CheckCheckEnd() ? GOOD_END_ANIM : LOW_END_ANIM);
    else endWith(s_CommandNum >= s_CommandOverMax ? NG_END_ANIM : LOW_END_ANIM);
}

// The fuller it is, the more it swings; too full, it trembles as well.
void task_ChargeCommand::bob()
{
    const bool  isOver   = countTo(s_AnimCnt, CHARGE_COMMAND_ONE_ANIM_CNT_MAX);
    const vec2  phase    = ktTouchCheck::towards(360 * s_AnimCnt / CHARGE_COMMAND_ONE_ANIM_CNT_MAX);
    const vec2  way      = ktTouchCheck::towards(s_CommandMoveR);
    const float strength = progress(float(s_CommandNum), float(s_CommandMax));

    // The tremble makes four turns in one bob, in whole steps of the count. If a bob were 40
    // counts, the period would be 10 and each step 36 degrees. excess() is 0 up to CommandMax,
    // which cancels it there.
    const float period  = CHARGE_COMMAND_ONE_ANIM_CNT_MAX / CHARGE_COMMAND_OVER_WAVE_NUM;
    const vec2  quiver  = ktTouchCheck::towards(360 * std::floor(std::fmod(s_AnimCnt, period)) / period);
    const vec2  tremble = DIV_OVER_X_MOVE_SIZE() * excess() * glm::abs(way) * vec2(quiver.y, quiver.x);

    const vec2 size = vec2(s_SizeX, s_SizeZ) + strength * vec2(DIV_X_MOVE_SIZE(), DIV_Z_MOVE_SIZE()) * phase.y + tremble;
    s_ChargeYajiTask->CellLineScale_Per(size.x, 1, size.y);
    // In a halt the arrow still finishes changing its size, but the holder keeps its place.
    if (!isHalted()) moveArrows(strength * DIV_ONE_ANIM_MOVE() * way * phase);

    if (!isOver) return;
    s_AnimCnt  = 0;
    s_AnimFlag = false;
}

void task_ChargeCommand::drain()
{
    // The rest counter is set by each stroke. When it runs out, the drain starts in that same
    // frame.
    if (s_CommandResetCnt > 0) {
        s_CommandResetCnt -= ktSysDef::ktCOUNT_UP();
        s_DrainFlag = s_CommandResetCnt <= 0;
        if (s_DrainFlag && !(s_StatusFlag & F_CHARGE_COMMAND_STATUS_RESET_SOUND_STOP))
            SoundManager::playSEone(SE::SE_JYOUCHU_ICON_FADE_OUT, false, 1, 0.5f);
    }
    if (!s_DrainFlag) return;

    // One stroke is lost per frame, and the flag falls when none is left: 3 goes to 2, 1, 0 and
    // stops. A new stroke also stops it, in countStroke().
    s_DrainFlag = --s_CommandNum >= 1;
    ChangeChargeCommandYaji();
}

void task_ChargeCommand::waitForReturn()
{
    const int  step     = ktInputLength::Conv(CHARGE_RETURN_COMMAND_LENGTH);
    // The half circle from r + 90 to r + 270 is every direction against the stroke; for r = 0 that
    // is 90 to 270. Lifting the finger serves as a return too.
    const bool goesBack = ktTouchCheck::ktCheckTpLine(int(s_Pre_2D.x), int(s_Pre_2D.y), step, ktMath::ktMath_RoundDeg(s_CommandR + 90),
                                                      ktMath::ktMath_RoundDeg(s_CommandR + 270)) == 1;
    if (ktInput::IsTpDat(0) && !goesBack) return;

    // The line is not polled while the return is awaited, so it is restarted here, and a stroke
    // may count again in this very frame.
    s_CommandCheckTask->ktCheckLineRestart();
    s_ReturnWaitFlag = false;
}

void task_ChargeCommand::countStroke(bool hasSettled)
{
    ++s_CommandNum;
    ChangeChargeCommandYaji();
    s_CommandResetCnt = CHARGE_COMMAND_RESET_CNT;
    s_AnimCnt         = 0;
    s_AnimFlag = s_JustPlayFlag = true;
    s_DrainFlag                 = false;

    // Without a burst limit the charge ends well at CommandMax. With limits 5 and 8 the eighth
    // stroke bursts it, unless the arrow had already settled when that stroke came in.
    if (s_CommandNum >= (canBurst() ? s_CommandOverMax : s_CommandMax))
        return endWith(canBurst() && !hasSettled ? NG_END_ANIM : GOOD_END_ANIM);

    SoundManager::playSEone(s_CommandNum > s_CommandMax ? SE::SE_GNOCCHI_TSUKURU_SHIBIRERU : s_SE);
    s_ReturnWaitFlag = true;
    // hasSettled was taken before this stroke, so a charge that was already won is not spoiled by
    // one stroke more.
    if (hasSettled) endWith(GOOD_END_ANIM);
}

void task_ChargeCommand::endWith(MOVE_CHARGE_COMMAND animation)
{
    if (animation == NG_END_ANIM) SoundManager::playSEone(SE::SE_POPCORN_BAKUHATSU);
    s_CommandCheckTask->ktReleaseLineCommandTask();
    // The result is set before the animation plays, so callers can read it while the arrow still
    // moves. Anything but GOOD_END_ANIM is NG.
    s_EndStatus = animation == GOOD_END_ANIM ? CHARGE_COMMAND_END_STATUS::OK : CHARGE_COMMAND_END_STATUS::NG;
    s_MoveFlag  = animation;
    // The bob may have been cut short, and playEnd() counts from 0 on the same clock.
    s_AnimCnt   = 0;
}

// The arrow stretches in the first half of the time, and flies off the way of the strokes.
void task_ChargeCommand::playEnd(float length, float strength, float growth)
{
    const bool  isOver = countTo(s_AnimCnt, length);
    const float t      = progress(s_AnimCnt, length);
    const vec2  swell  = strength * vec2(DIV_X_MOVE_SIZE(), DIV_Z_MOVE_SIZE()) * std::min(2 * t, 1.f);
    // growth scales the whole arrow over the full time: the burst, with growth 1, ends at twice
    // the size, the others keep theirs.
    const vec2  size   = (vec2(s_SizeX, s_SizeZ) + swell) * (1 + growth * t);
    s_ChargeYajiTask->CellLineScale_Per(size.x, 1, size.y);
    moveArrows(strength * DIV_ANIM_MOVE() * ktTouchCheck::towards(s_CommandMoveR) * t);
    if (!isOver) return;

    s_ChargeYajiTask->Change(INST_OUT);
    s_AnimCnt  = 0;
    s_MoveFlag = END;
}

void task_ChargeCommand::moveArrows(vec2 way) { s_pOyaObj->position = {way.x, s_pOyaObj->position.y, way.y}; }

// 0 up to the maximum, 1 where it bursts.
float task_ChargeCommand::excess() const
{
    return s_CommandNum > s_CommandMax ? progress(float(s_CommandNum - s_CommandMax), float(s_CommandOverMax - s_CommandMax)) : 0;
}

// The arrow's animation fills it in its first half, and overfills it in the second.
void task_ChargeCommand::ChangeChargeCommandYaji()
{
    // With limits 5 and 8, five strokes give (1 + 0) / 2 = 0.5 and seven give (1 + 2/3) / 2, about
    // 0.83.
    s_ChargeYajiTask->AnimFrame((progress(float(s_CommandNum), float(s_CommandMax)) + excess()) / 2, true);
}
