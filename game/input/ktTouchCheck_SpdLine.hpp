// A flick, and how fast it was. It needs ktGesture::EntryGesture() once in the scene, and SetStartSpdCheck().
#pragma once
#include "engine/Component.hpp"
#include "game/input/eTPSPEED.hpp"
#include "game/input/ktTouchCheck_Stroke.hpp"

struct Press;
struct Swipe;

enum class SPD_LINE_MOVE_FLAG_ {
    SPD_LINE_MOVE_FLAG_NO_TOUCH,
    SPD_LINE_MOVE_FLAG_JUST_TOUCH,
    SPD_LINE_MOVE_FLAG_TOUCH_MOVE,
    SPD_LINE_MOVE_FLAG_JUST_RELEASE,
    SPD_LINE_MOVE_FLAG_COMMAND,
};
using enum SPD_LINE_MOVE_FLAG_;    // the names tell their family themselves

class ktTouchCheck_SpdLine : public ktTouchCheck_StrokeOf<ktTouchCheck_SpdLine> {
public:
    // Where each class ends, in pixels a second at 320 dots an inch.
    static constexpr int GESTURE_SPD_LEN_AVOID = 666, GESTURE_SPD_LEN_MIN = 1998, GESTURE_SPD_LEN_NORMAL = 5328,
                         GESTURE_SPD_LEN_FAST = 8000;

    static eTPSPEED        GetNowGestureSpd(float MoveDis);
    static eTPSPEED_SIMPLE GetNowSpd_Simple(eTPSPEED NowSpd) { return simpleSpeed(NowSpd); }

    void                SetStartSpdCheck();
    void                SetSlowestSpd(float speed) { s_SlowestSpd = speed; }    // the slowest that is MIN, and not AVOID
    SPD_LINE_MOVE_FLAG_ ktCheckLineCommand() const { return SPD_LINE_MOVE_FLAG_(answer()); }

    eTPSPEED        GetCommandSpd() const { return checksSpeed() ? s_CommandSpd : eTPSPEED::NONE; }
    eTPSPEED_SIMPLE GetCommandSpd_Simple() const { return simpleSpeed(GetCommandSpd()); }
    float           GetCommandSpdLength() const { return checksSpeed() ? s_CommandSpdLength : 0; }
    float           GetCommandSpdLength_Base() const { return checksSpeed() ? s_CommandSpdLength_Base : 0; }    // in this screen's pixels

    void JustTouchReleaseFunc() override;

private:
    bool checksSpeed() const;
    void OnSwipeCommandFunc(const Swipe& swipe);
    void onSwipeStartFunc(const Swipe&) { s_CommandSwipeStartFlag = true; }
    void OnSwipeEndFunc(const Swipe&) { s_CommandSwipeEndFlag = true; }
    void onSwipeTouchONFunc(const Press&) { s_CommandSwipeTouchFlag = true; }
    void onSwipeTouchOFFFunc(const Press&) { s_CommandSwipeTouchFlag = false; }
    void forgetSwipe();
    void CheckSpdLineModelTouch();
    void beginStroke() override;
    void followStroke() override;

    bool     s_SpdCheckFlag     = false;
    float    s_SlowestSpd       = GESTURE_SPD_LEN_AVOID;
    eTPSPEED s_CommandSpd       = eTPSPEED::NONE;
    float    s_CommandSpdLength = 0, s_CommandSpdLength_Base = 0, s_CommandSpdAngle = 0;

    // What the gestures have told since the last look.
    bool s_CommandSwipeOnFlag = false, s_CommandSwipeEndFlag = false, s_CommandSwipeStartFlag = false, s_CommandSwipeTouchFlag = false;
};
