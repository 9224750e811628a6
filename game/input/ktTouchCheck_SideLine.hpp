// Sawing: in one touch, out to both ends of a line through a point.
#pragma once
#include "engine/Component.hpp"
#include "game/input/ktTouchCheck_Base.hpp"

using SIDE_LINE_MOVE_FLAG_ = LINE_MOVE_FLAG_;

class ktTouchCheck_SideLine : public ktTouchCheck_Base {
public:
    // x and y: touch pixels. CheckDis: how far out the ends lie; CheckWid: how far beside the line the finger may go.
    // A finger that is down already counts, whatever StartJustTouchFlag says.
    static Ref<ktTouchCheck_SideLine> ktSetCheckSideLineCommandTask(Ref<Object> in_gobjGameObj, int x, int y, float r, int CheckDis,
                                                                    int CheckWid, bool StartJustTouchFlag);
    static Ref<ktTouchCheck_SideLine> ktSetCheckSideLineCommandTask(Ref<Object> in_gobjGameObj, int x, int y, float r,
                                                                    bool StartJustTouchFlag);

    void ktPassSideLineCommandYaji(Ref<MG_Line> YajiTask) { ktPassLineCommandYaji(YajiTask); }
    void ktSetSideLineCommandYaji(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask);    // for arrows with two heads, or none
    void ktSetSideLineCommandTouchOneRelease() { s_OneReleaseWaitFlag = true; }

    SIDE_LINE_MOVE_FLAG_ ktCheckSideLineCommand() const { return isGameOver() ? LINE_MOVE_FLAG_NO_TOUCH : s_MoveFlag; }
    int                  ktCheckSideLineCommandAngle() const;    // which end came first: 1 that in direction r, 0 the other; -1: not done

    void ktCheckSideLineCommandTaskFirst() { frame(); }
    void ktCheckSideLineStop();
    void ktCheckSideLineRestart();
    void ktReleaseSideLineCommandTask() { release(); }

    void frame() override;

private:
    enum class Side { NONE, A, B };    // A: in direction r

    Side sideOfFinger() const;
    void followLine();
    void leaveLine();
    void movePixels(const PictureMove& move) override;

    int   s_x = 0, s_y = 0;
    float s_r        = 0;
    int   s_CheckDis = 0;    // for a screen 640 high
    int   s_CheckWid = 0;    // in pixels of this screen

    Side s_FirstSide = Side::NONE;
};
