/*
 * Works one push button through frame(), which does nothing until enable() has been called. While
 * untouched the button pulses in size; a touch that begins on it holds it, and if that touch also
 * ends on it, press() sends m_Main the message with m_bWitch. A press disables the button, so
 * another needs a new enable(); restart() brings back the look but not the mode.
 */
#include "game/kitchen/zefaOvenMeterButton.hpp"
#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/HeldPose.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktCommon.hpp"

CONTENT(zefaOvenMeterButton, m_Main, m_eCamera, m_bWitch);

static constexpr float PULSE_SECONDS = 0.5f;    // each way

void zefaOvenMeterButton::restart()
{
    look()->setActive(true);
    // The two halves of the pulse start each other without looking at m_Mode, so disable() alone
    // does not end it.
    stopPulse();
    showPressed(false);
    m_bTouch = false;
}

void zefaOvenMeterButton::frame()
{
    if (!m_Mode) return;

    if (m_bTouch) stopPulse();
    else if (!isMoving(object, Movement::SCALE)) callBackOneOne();

    const TPData& touch = ktInput::GetTpDat();
    switch (touch.m_eStatus) {
    case TOUCH_STATE_DEF::BEGAN:
        m_bTouch = chk(touch.m_vec3Touch);
        showPressed(m_bTouch);
        break;
    case TOUCH_STATE_DEF::MOVED:
        if (m_bTouch) showPressed(chk(touch.m_vec3Touch));
        break;
    case TOUCH_STATE_DEF::ENDED:
        showPressed(false);
        // The hold is cleared even if the finger has slid off, and a touch that began elsewhere is
        // no press.
        if (std::exchange(m_bTouch, false) && chk(touch.m_vec3Touch)) press();
        break;
    case TOUCH_STATE_DEF::NONE:
        if (std::exchange(m_bTouch, false)) showPressed(false);
        break;
    default: break;
    }
}

bool zefaOvenMeterButton::chk(vec3 point) const
{
    return ktCommon::chkPointCellIn(point, look(), ktModel_Camera::GetCamera(m_eCamera), MGMULTI_NO_DEF::NONE);
}

void zefaOvenMeterButton::showPressed(bool isPressed)
{
    const auto animator = look()->need<Animator>();
    if (isPressed) animator->setSpeed(1);
    else holdPose(animator);
}

void zefaOvenMeterButton::press()
{
    // Done before the message, so that an enable() by the receiver is not undone here.
    disable();
    if (m_Main) m_Main->sendMessage("buttonMessage", m_bWitch);

    if (m_bWitch) {
        SoundManager::playSEOneVol(SE::SE_JIKAN_SET, 2);
        look()->setActive(false);
    } else {
        SoundManager::playSE(SE::SE_KYOTSU_RANGE_SWITCH);
    }
}

void zefaOvenMeterButton::callBackOneOne()
{
    scaleTo(object, {1.1f, 1.1f, KEEP}, PULSE_SECONDS, Ease::SINE_IN_OUT, {this, &zefaOvenMeterButton::callBackOne});
}

void zefaOvenMeterButton::callBackOne()
{
    scaleTo(object, {1, 1, KEEP}, PULSE_SECONDS, Ease::SINE_IN_OUT, {this, &zefaOvenMeterButton::callBackOneOne});
}

void zefaOvenMeterButton::stopPulse()
{
    stopMoving(object, Movement::SCALE);
    object->scale = vec3(1);
}
