// A straight stroke: long enough, the right way, and never out of its band.
//
//     s_Line = ktTouchCheck_Line::ktSetCheckLineCommandTask_Model(knife, 270, true);    // downwards
//     s_Line->ktSetLineCommandYaji(arrow);
//     ...
//     if (s_Line->ktCheckLineCommand() == LINE_MOVE_FLAG_COMMAND) s_Line->ktCheckLineRestart();
#pragma once
#include "engine/Component.hpp"
#include "game/input/ktTouchCheck_Stroke.hpp"

class ktTouchCheck_Line : public ktTouchCheck_StrokeOf<ktTouchCheck_Line> {
public:
    void ktSetLineCommandTurn() { s_TurnFlag = true; }    // while the finger still goes the other way, the stroke has not begun

    LINE_MOVE_FLAG_ ktCheckLineCommand() const { return answer(); }
    float           ktGetLineCommandMoveRatio() const;    // 0 to 1, with the square of the way: 0.25 half-way

private:
    void beginStroke() override;
    void followStroke() override;

    float s_PrePoint = 0;    // the square of the way in the frame before
    bool  s_TurnFlag = false;
};
