// In a routine, the wait for a pull that is long enough. What it moves follows the finger for a while, and then goes on by itself:
//     co_await pullThrough(grip, CUT_FRAME, [&](float share) { knife->position = glm::mix(from, to, share); });
// In between the grip is released, and `then` is called, if it is given: for a sound, or a camera that goes along.
#pragma once
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/frames/playerTo.hpp"
#include "game/tasks/Counting.hpp"

#include <glm/common.hpp>

template <class Show, class... Then> Routine pullThrough(bool& isBusy, Ref<MG_Grip> grip, float length, Show show, Then... then)
{
    constexpr float FOLLOWS = 0.4f;

    co_await playerTo(isBusy, [&] {
        show(FOLLOWS * grip->pulled());
        return grip->pulled() == 1;
    });
    grip->Release();
    (then(), ...);
    for (float count = 0; !countTo(count, length);) {
        show(glm::mix(FOLLOWS, 1.f, count / length));
        co_await nextFrame();
    }
    show(1);
}
