#include "game/input/ktTouchCheck_Line.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(ktTouchCheck_Line);

namespace {

float squareOf(vec2 way) { return ktMath_Def::VEC2_SQUARE_LEN(ktTouchCheck::wholePixels(way)); }

bool leadsAhead(vec2 way, float r)
{
    return ktTouchCheck::ktCheckAngle(ktTouchCheck::angleOf(ktTouchCheck::wholePixels(way)), r, ktSysDef::KT_ROT_ONE / 4);
}

}

void ktTouchCheck_Line::beginStroke()
{
    ktTouchCheck_Stroke::beginStroke();
    s_PrePoint = squareOf(s_PreTouch - s_LineCenter);
}

void ktTouchCheck_Line::followStroke()
{
    if (s_TurnFlag && !leadsAhead(s_PreTouch - s_LineCenter, s_r)) s_LineCenter = ktTouchCheck::wholePixels(s_PreTouch);

    const bool isInBand = ktTouchCheck::ktCheckTouchAngleMain(reached(), int(s_LineCenter.x), int(s_LineCenter.y), s_r, s_CheckWid);
    if (!isInBand) return JustTouchReleaseFunc();

    // It is done when the finger is beyond the line across the goal, and still on its way out.
    const vec2  goal   = ktTouchCheck::wholePixels(ktTouchCheck::towards(s_r) * float(s_CheckDis));
    const vec2  way    = s_PreTouch - s_LineCenter;
    const float square = squareOf(way);
    if (square >= squareOf(goal) && leadsAhead(way - goal, s_r) && square > s_PrePoint) complete();
    else if (!ktInput::IsTpDat(s_UseTouchDataNo)) JustTouchReleaseFunc();
    s_PrePoint = square;
}

float ktTouchCheck_Line::ktGetLineCommandMoveRatio() const
{
    if (s_MoveFlag == LINE_MOVE_FLAG_COMMAND) return 1;

    const vec2 way = s_PreTouch - s_LineCenter;
    return isUnderWay() && leadsAhead(way, s_r) ? progress(squareOf(way), float(s_CheckDis * s_CheckDis)) : 0;
}
