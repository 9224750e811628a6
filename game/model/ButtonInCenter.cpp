/*
 * Puts the button at its starting place, slides it home after the delay, and then may send it a
 * message.
 */
#include "game/model/ButtonInCenter.hpp"

#include "engine/touch/Touch.hpp"

CONTENT(ButtonInCenter, startX, startY, endX, endY, duration, delay, ease, target, funcName);

void ButtonInCenter::start()
{
    constexpr float BEYOND_EDGE = 1.1f;

    const vec3 home = object->worldPosition();
    // A startX of 1 on a screen 1000 wide gives 1100.
    object->setWorldPosition({vec2(startX, startY) * screenSize * BEYOND_EDGE, home.z});
    moveTo(object, {home.x + endX, home.y + endY, KEEP}, duration, ease, {this, &ButtonInCenter::arrived}).after(delay);
}

void ButtonInCenter::arrived()
{
    if (target && !funcName.empty()) object->sendMessage(funcName, object);
}
