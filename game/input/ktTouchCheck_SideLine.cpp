#include "game/input/ktTouchCheck_SideLine.hpp"
#include "engine/look/Camera.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInputLength.hpp"
#include <glm/common.hpp>

CONTENT(ktTouchCheck_SideLine);

constexpr float TURN = ktSysDef::KT_ROT_ONE;

Ref<ktTouchCheck_SideLine> ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(Ref<Object> in_gobjGameObj, int x, int y, float r,
                                                                                int CheckDis, int CheckWid, bool)
{
    const auto task  = in_gobjGameObj->add<ktTouchCheck_SideLine>();
    task->s_x        = x;
    task->s_y        = y;
    task->s_r        = r;
    task->s_CheckDis = CheckDis;
    task->s_CheckWid = ktInputLength::ConvSame(CheckWid);
    return task;
}

Ref<ktTouchCheck_SideLine> ktTouchCheck_SideLine::ktSetCheckSideLineCommandTask(Ref<Object> in_gobjGameObj, int x, int y, float r,
                                                                                bool StartJustTouchFlag)
{
    const int width = int(ktTouchCheck::CHECK_LINE_COMMAND_WID_DEF);
    return ktSetCheckSideLineCommandTask(in_gobjGameObj, x, y, r, ktTouchCheck::ZEFA_LINE_DIST, width, StartJustTouchFlag);
}

void ktTouchCheck_SideLine::ktSetSideLineCommandYaji(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask)
{
    s_YajiTask = YajiTask;
    ktTouchCheck::SetCommandYaji(Camera::main(), YajiKindNo, YajiTask, float(s_x), float(s_y), TURN / 4 + (TURN - s_r));
}

int ktTouchCheck_SideLine::ktCheckSideLineCommandAngle() const
{
    if (s_MoveFlag != LINE_MOVE_FLAG_COMMAND) return -1;
    return s_FirstSide == Side::A ? 1 : 0;
}

void ktTouchCheck_SideLine::ktCheckSideLineStop()
{
    s_FirstSide = Side::NONE;
    stop();
}

void ktTouchCheck_SideLine::ktCheckSideLineRestart()
{
    s_FirstSide          = Side::NONE;
    s_OneReleaseWaitFlag = false;
    restart();
}

void ktTouchCheck_SideLine::movePixels(const PictureMove& move)
{
    const vec2 middle = glm::round(move({s_x, s_y}));
    s_x               = int(middle.x);
    s_y               = int(middle.y);
    s_CheckWid        = move.length(s_CheckWid);
}

void ktTouchCheck_SideLine::frame()
{
    followPicture();
    if (!mayJudge()) return;

    const auto isAlong = [&](float direction) { return ktTouchCheck::ktCheckTouchAngle(s_x, s_y, direction, s_CheckWid); };
    if (isAlong(s_r) || isAlong(s_r + TURN / 2)) followLine();
    else leaveLine();
}

void ktTouchCheck_SideLine::followLine()
{
    s_MoveFlag = isUnderWay() ? LINE_MOVE_FLAG_TOUCH_MOVE : LINE_MOVE_FLAG_JUST_TOUCH;

    if (ktTouchCheck::ktCheckTpPoint(s_x, s_y, s_CheckDis)) {
        if (s_FirstSide != Side::NONE) tellArrow(INST_OUT_HALF);
        return;
    }

    const Side side = sideOfFinger();
    if (s_FirstSide == Side::NONE) s_FirstSide = side;
    if (side == Side::NONE || side == s_FirstSide) return;

    s_MoveFlag = LINE_MOVE_FLAG_COMMAND;
    tellArrow(INST_OUT);
}

// None while it is more beside the point than along the line.
ktTouchCheck_SideLine::Side ktTouchCheck_SideLine::sideOfFinger() const
{
    const float angle = ktTouchCheck::angleOf(ktTouchCheck::wholePixels(vec2(ktInput::GetTpDat().m_vec3Touch) - vec2(s_x, s_y)));
    for (const float across : {s_r + TURN / 4, s_r - TURN / 4})
        if (ktTouchCheck::ktCheckAngle(angle, across, TURN / 8)) return Side::NONE;
    return ktTouchCheck::ktCheckAngle(angle, s_r, TURN / 4) ? Side::A : Side::B;
}

void ktTouchCheck_SideLine::leaveLine()
{
    if (isUnderWay()) tellArrow(INST_IN_WAIT);
    s_MoveFlag  = isUnderWay() ? LINE_MOVE_FLAG_JUST_RELEASE : LINE_MOVE_FLAG_NO_TOUCH;
    s_FirstSide = Side::NONE;
}
