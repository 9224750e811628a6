/*
 * Implements small scene components that hide objects, lower one or swap a shader. MeetDown passes
 * its own switching off on to a Meet, whose routine then does the lowering.
 */
#include "game/services/publisher/SceneTouchUps.hpp"
#include "engine/look/Renderer.hpp"

CONTENT(Eyes);
CONTENT(Meet, &Meet::OnDown);
CONTENT(MeetDown, parent);
CONTENT(SetShader, &SetShader::Set);
CONTENT(AddShortCut);

void Eyes::start()
{
    eye1 = findObject("Object (1)");
    eye2 = findObject("Object (2)");
    showBoth(false);
}

void Eyes::showBoth(bool isShown)
{
    // Either object may be absent from a scene, and is then skipped.
    for (const Ref<Object>& eye : {eye1, eye2})
        if (eye) eye->setActive(isShown);
}

Routine Meet::lower()
{
    constexpr int   STEPS       = 20;
    constexpr float STEP_HEIGHT = 0.1f, STEP_SECONDS = 0.1f;

    for (int step = 0; step < STEPS; ++step) {
        object->position.y -= STEP_HEIGHT;
        co_await seconds(STEP_SECONDS);
    }
}

void MeetDown::switchedOff()
{
    if (parent) parent->OnDown();
}

void SetShader::Set() { object->need<Renderer>()->shader = findShader(SPRITE_SHADER); }
