#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "engine/touch/Gestures.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktInputLength.hpp"

CONTENT(ktTouchCheck_SpdLine);

eTPSPEED ktTouchCheck_SpdLine::GetNowGestureSpd(float MoveDis)
{
    if (MoveDis <= 0) return eTPSPEED::NONE;
    if (MoveDis < GESTURE_SPD_LEN_AVOID) return eTPSPEED::AVOID;
    if (MoveDis < GESTURE_SPD_LEN_MIN) return eTPSPEED::MIN;
    if (MoveDis < GESTURE_SPD_LEN_NORMAL) return eTPSPEED::NORMAL;
    return MoveDis < GESTURE_SPD_LEN_FAST ? eTPSPEED::FAST : eTPSPEED::MAX;
}

bool ktTouchCheck_SpdLine::checksSpeed() const
{
    if (!s_SpdCheckFlag) ktDebug::Warning("s_SpdCheckTask is NULL!!!");
    return s_SpdCheckFlag;
}

void ktTouchCheck_SpdLine::SetStartSpdCheck()
{
    if (std::exchange(s_SpdCheckFlag, true)) return;

    Gestures::swipe.signUp(this, &ktTouchCheck_SpdLine::OnSwipeCommandFunc);
    Gestures::swipeStart.signUp(this, &ktTouchCheck_SpdLine::onSwipeStartFunc);
    Gestures::swipeEnd.signUp(this, &ktTouchCheck_SpdLine::OnSwipeEndFunc);
    Gestures::down.signUp(this, &ktTouchCheck_SpdLine::onSwipeTouchONFunc);
    Gestures::up.signUp(this, &ktTouchCheck_SpdLine::onSwipeTouchOFFFunc);
}

void ktTouchCheck_SpdLine::OnSwipeCommandFunc(const Swipe& swipe)
{
    s_CommandSpdLength_Base = swipe.speed();
    s_CommandSpdLength      = ktInputLength::ConvSameSpeedF(swipe.speed());
    s_CommandSpdAngle       = swipe.angle();
    s_CommandSwipeOnFlag    = true;
}

void ktTouchCheck_SpdLine::forgetSwipe() { s_CommandSwipeOnFlag = s_CommandSwipeEndFlag = s_CommandSwipeStartFlag = false; }

void ktTouchCheck_SpdLine::beginStroke()
{
    ktTouchCheck_Stroke::beginStroke();
    forgetSwipe();
    s_CommandSpdLength      = 0;
    s_CommandSpdLength_Base = 0;
    s_CommandSwipeTouchFlag = true;
}

void ktTouchCheck_SpdLine::followStroke()
{
    if (!s_CommandSwipeOnFlag && !s_CommandSwipeEndFlag) {
        if (!s_CommandSwipeStartFlag && !s_CommandSwipeTouchFlag) JustTouchReleaseFunc();
        return;
    }

    const bool wentRightWay = s_CommandSwipeOnFlag && ktTouchCheck::ktCheckAngle(s_CommandSpdAngle, s_r, ktSysDef::KT_ROT_ONE / 4);
    forgetSwipe();
    if (wentRightWay) {
        s_CommandSpd = s_CommandSpdLength < s_SlowestSpd ? eTPSPEED::AVOID : std::max(GetNowGestureSpd(s_CommandSpdLength), eTPSPEED::MIN);
        complete();
    } else {
        CheckSpdLineModelTouch();
    }
}

// A finger that is still on the start may try again.
void ktTouchCheck_SpdLine::CheckSpdLineModelTouch()
{
    if (!isOnStart()) JustTouchReleaseFunc();
}

void ktTouchCheck_SpdLine::JustTouchReleaseFunc()
{
    if (s_TouchFlag) s_CommandSpdLength = s_CommandSpdLength_Base = 0;
    ktTouchCheck_Stroke::JustTouchReleaseFunc();
}
