// What the recognisers of strokes and circles share: their answer, their arrow, and whose turn it is.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/input/ktTouchCheck.hpp"
#include <cmath>

// The JUST ones last for one frame.
enum class LINE_MOVE_FLAG_ {
    LINE_MOVE_FLAG_NO_TOUCH,
    LINE_MOVE_FLAG_JUST_TOUCH,
    LINE_MOVE_FLAG_TOUCH_MOVE,
    LINE_MOVE_FLAG_JUST_RELEASE,    // it broke off
    LINE_MOVE_FLAG_COMMAND,         // it is done
};
using enum LINE_MOVE_FLAG_;    // the names tell their family themselves

// Where a pixel of the picture is now that the window has another size.
struct PictureMove {
    vec2  before, now;    // the picture's middle
    float growth;

    vec2 operator()(vec2 pixel) const { return now + (pixel - before) * growth; }
    int  length(int pixels) const { return int(std::lround(float(pixels) * growth)); }
};

class ktTouchCheck_Base : public Component {
public:
    Ref<MG_Line> GetYajiTask() const { return s_YajiTask; }
    void         ktPassLineCommandYaji(Ref<MG_Line> YajiTask);    // takes one that is placed already, and shows it
    void         SetMultiNo(MGMULTI_NO_DEF in_MultiNo);

    void created() override;

protected:
    // What they keep in pixels goes with the picture: a window may change its size at any time. To be called first in each frame.
    void         followPicture();
    virtual void movePixels(const PictureMove& move) = 0;

    static bool isGameOver();

    bool isNobodys() const;    // these two only where several recipes are cooked at once
    bool isAnothersTurn() const;

    Ref<MG_Line> makeArrow(Ref<Object> parent, Template<> res);    // which goes when the recogniser is released
    void         tellArrow(INST_CHANGE_COMMAND command) const;
    void         release();

    // For those that hold their answer until they are restarted.
    void            stop();
    void            restart();
    bool            mayJudge();
    bool            isUnderWay() const { return s_MoveFlag == LINE_MOVE_FLAG_JUST_TOUCH || s_MoveFlag == LINE_MOVE_FLAG_TOUCH_MOVE; }
    LINE_MOVE_FLAG_ answer() const { return isGameOver() || isNobodys() ? LINE_MOVE_FLAG_NO_TOUCH : s_MoveFlag; }

    LINE_MOVE_FLAG_ s_MoveFlag = LINE_MOVE_FLAG_NO_TOUCH;
    Ref<MG_Line>    s_YajiTask;
    Template<>      s_YajiPrefab;
    MGMULTI_NO_DEF  s_MultiNo            = MGMULTI_NO_DEF::NONE;
    int             s_UseTouchDataNo     = 0;
    bool            s_StopFlag           = false;
    bool            s_OneReleaseWaitFlag = false;    // a finger that is down now does not count

private:
    vec4 s_Picture{0};    // as it was last seen
};
