#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/input/ktInputLength.hpp"
#include "game/model/ktModel_Matrix.hpp"

CONTENT(ktTouchCheck_Roll);

namespace {

constexpr float TURN      = ktSysDef::KT_ROT_ONE;
constexpr float ANY_ANGLE = -1, START_ANGLE_DIV = 30, NO_RING = -1;

ROLL_CHECK_MUKI_ wayRound(vec2 centre, vec2 from, vec2 to)
{
    switch (ktMath::ktMath_IsRotateVec(vec3(centre, 0), vec3(from, 0), vec3(to, 0), eMATH_PLANE_DEF::eMATH_PLANE_XY)) {
    case eMATH_VEC_DEF::eMATH_VEC_PLUS: return ROLL_CHECK_MUKI_R;
    case eMATH_VEC_DEF::eMATH_VEC_MINUS: return ROLL_CHECK_MUKI_L;
    default: return ROLL_CHECK_MUKI_STOP;
    }
}

}

Ref<ktTouchCheck_Roll> ktTouchCheck_Roll::SetTask(Ref<Object> in_AddGameObj, float x, float y, float CheckR, bool FirstJustTouchCheck)
{
    return SetTask(in_AddGameObj, x, y, CheckR, ANY_ANGLE, START_ANGLE_DIV, FirstJustTouchCheck, false);
}

Ref<ktTouchCheck_Roll> ktTouchCheck_Roll::SetTask(Ref<Object> in_AddGameObj, float x, float y, float CheckR, float CheckStartAngle,
                                                  float CheckStartAngleDiv, bool FirstJustTouchCheck, bool TouchAfterLengthCheck)
{
    return SetTask_Base(in_AddGameObj, {}, x, y, CheckR, CheckStartAngle, CheckStartAngleDiv, FirstJustTouchCheck, TouchAfterLengthCheck);
}

Ref<ktTouchCheck_Roll> ktTouchCheck_Roll::SetTask_Model(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, bool FirstJustTouchCheck)
{
    return SetTask_Model(in_AddGameObj, in_TouchObj, NO_RING, FirstJustTouchCheck);
}

Ref<ktTouchCheck_Roll> ktTouchCheck_Roll::SetTask_Model(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, float CheckR,
                                                        bool FirstJustTouchCheck)
{
    return SetTask_Model(in_AddGameObj, in_TouchObj, CheckR, ANY_ANGLE, START_ANGLE_DIV, FirstJustTouchCheck, false);
}

Ref<ktTouchCheck_Roll> ktTouchCheck_Roll::SetTask_Model(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, float CheckR,
                                                        float CheckStartAngle, float CheckStartAngleDiv, bool FirstJustTouchCheck,
                                                        bool TouchAfterLengthCheck)
{
    return SetTask_Base(in_AddGameObj, in_TouchObj, 0, 0, CheckR, CheckStartAngle, CheckStartAngleDiv, FirstJustTouchCheck,
                        TouchAfterLengthCheck);
}

Ref<ktTouchCheck_Roll> ktTouchCheck_Roll::SetTask_Base(Ref<Object> in_AddGameObj, Ref<Object> in_TouchObj, float x, float y, float CheckR,
                                                       float CheckStartAngle, float CheckStartAngleDiv, bool, bool TouchAfterLengthCheck)
{
    const auto task               = in_AddGameObj->add<ktTouchCheck_Roll>();
    task->s_pCamera               = Camera::main();
    task->s_TouchObj              = in_TouchObj;
    task->s_HasModel              = bool(in_TouchObj);
    task->s_Center                = in_TouchObj ? vec2(ktModel_Matrix::Get_ScreenTranse(in_TouchObj, true)) : vec2(x, y);
    task->s_CheckR                = int(ktInputLength::ConvSameF(CheckR));
    task->s_CheckStartAngle       = CheckStartAngle;
    task->s_CheckStartAngleDiv    = CheckStartAngleDiv;
    task->s_TouchAfterLengthCheck = TouchAfterLengthCheck;
    return task;
}

void ktTouchCheck_Roll::ktSetRollCommandYaji(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask)
{
    ktTouchCheck::SetCommandYaji(s_pCamera, YajiKindNo, YajiTask, s_Center.x, s_Center.y, 0);
    YajiTask->EntryMultiNo(s_MultiNo);
    ktPassLineCommandYaji(YajiTask);
}

void ktTouchCheck_Roll::ktSetRollCommandYaji(Ref<MG_Line> YajiTask) { ktSetRollCommandYaji(YajiTask->GetPatternNo(), YajiTask); }

void ktTouchCheck_Roll::ktSetRollCommandYaji_Object(Ref<Object> in_YajiParentObj, Template<> in_YajiPrefab)
{
    ktSetRollCommandYaji(makeArrow(in_YajiParentObj, in_YajiPrefab));
}

void ktTouchCheck_Roll::ktSetRollCheckMoveAngle(float in_CheckMoveAngle) { s_CheckMoveAngle = std::min(in_CheckMoveAngle, TURN - 1); }

void ktTouchCheck_Roll::ktRestartRollCommandTask() { s_StopFlag = s_TouchFlag = s_MoveStartFlag = s_OneCommandEndFlag = false; }

bool ktTouchCheck_Roll::kt_CheckRollCommand(ROLL_CHECK_MUKI_ CheckMuki) const
{
    return s_MoveFlag == LINE_MOVE_FLAG_COMMAND && (CheckMuki == ROLL_CHECK_MUKI_STOP || CheckMuki == s_Muki);
}

float ktTouchCheck_Roll::picAngle(int AngleType, vec2 finger) const
{
    if (AngleType == 0) return s_CommandAllRot < 0 ? -s_CommandAllRot : TURN - s_CommandAllRot;
    return AngleType == 1 ? ktTouchCheck::angleOf(finger - s_Center) : 0;
}

vec2 ktTouchCheck_Roll::fromCentre(vec2 finger) const { return ktTouchCheck::wholePixels(finger - s_Center); }

bool ktTouchCheck_Roll::isWithin(vec2 finger) const
{
    if (usesModel()) return ktCommon::chkTPcell_Camera_Multi(s_TouchObj, s_pCamera, s_MultiNo);
    return ktMath_Def::VEC2_SQUARE_LEN(fromCentre(finger)) <= float(s_CheckR * s_CheckR);
}

bool ktTouchCheck_Roll::isInDeadCentre(vec2 finger) const
{
    const float radius = ktInputLength::ConvF(CENTER_NOT_TOUCH_LEN);
    return ktMath_Def::VEC2_SQUARE_LEN(fromCentre(finger)) < radius * radius;
}

void ktTouchCheck_Roll::movePixels(const PictureMove& move)
{
    for (vec2* const pixel : {&s_Center, &s_PreTouchPoint, &s_LastInLengthPoint}) *pixel = move(*pixel);
    s_CheckR = move.length(s_CheckR);
}

void ktTouchCheck_Roll::frame()
{
    followPicture();
    if (isNobodys()) return;
    if (isAnothersTurn()) return JustTouchReleaseFunc();
    if (isGameOver()) {
        s_MoveFlag = LINE_MOVE_FLAG_NO_TOUCH;
        return;
    }
    if (s_StopFlag || (s_OneCommandStopFlag && s_MoveFlag == LINE_MOVE_FLAG_COMMAND)) return;

    const vec2 finger   = ktInput::GetTpDat().m_vec3Touch;
    const bool hasAngle = ktInput::IsTpDat(0) && !isInDeadCentre(finger);

    if (!s_TouchFlag) {
        s_MoveFlag      = LINE_MOVE_FLAG_NO_TOUCH;
        s_MoveStartFlag = false;
        if (!hasAngle || !isWithin(finger)) return;
        beginCircling(finger);
    }
    if (s_TouchFlag) {
        s_MoveStartFlag = true;
        if (!hasAngle || (s_TouchAfterLengthCheck && !isWithin(finger))) return JustTouchReleaseFunc();
        circle(finger);
    }
    s_LastInLengthPoint = finger;
}

void ktTouchCheck_Roll::beginCircling(vec2 finger)
{
    const float angle = ktTouchCheck::angleOf(fromCentre(finger));
    if (s_CheckStartAngle >= 0 && !ktTouchCheck::ktCheckAngle(angle, s_CheckStartAngle, s_CheckStartAngleDiv)) return;

    s_TouchFlag     = true;
    s_PreR          = angle;
    s_PreTouchPoint = finger;
    if (!s_RecordFlag) s_CommandAllRot = 0;
    tellArrow(INST_OUT_HALF);
}

void ktTouchCheck_Roll::circle(vec2 finger)
{
    s_MoveFlag = s_MoveFlag == LINE_MOVE_FLAG_NO_TOUCH ? LINE_MOVE_FLAG_JUST_TOUCH : LINE_MOVE_FLAG_TOUCH_MOVE;
    s_Muki     = wayRound(s_Center, s_PreTouchPoint, finger);

    const float angle = ktTouchCheck::angleOf(fromCentre(finger));
    if (s_LockAngle == ROLL_CHECK_MUKI_STOP || s_LockAngle == s_Muki) s_CommandAllRot += std::remainder(angle - s_PreR, TURN);
    s_PreR          = angle;
    s_PreTouchPoint = finger;
    if (std::abs(s_CommandAllRot) < s_CheckMoveAngle) return;

    s_MoveFlag      = LINE_MOVE_FLAG_COMMAND;
    s_CommandAllRot = 0;
    if (!std::exchange(s_OneCommandEndFlag, true)) tellArrow(INST_OUT);
}

void ktTouchCheck_Roll::JustTouchReleaseFunc()
{
    if (!s_TouchFlag) return;

    if (s_MoveFlag != LINE_MOVE_FLAG_NO_TOUCH) s_MoveFlag = LINE_MOVE_FLAG_JUST_RELEASE;
    s_Muki      = ROLL_CHECK_MUKI_STOP;
    s_TouchFlag = s_OneCommandEndFlag = false;
    tellArrow(INST_IN_WAIT);
}
