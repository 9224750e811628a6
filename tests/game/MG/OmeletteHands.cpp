/*
 * Plays the omelette game one gesture at a time, and has a gesture for opening milk bottles. Both
 * functions wait for a sign, which is an arrow or, for the omelette, also the resting marker, and
 * then act where that sign is. The helpers answer for things that may not exist yet, so the waits
 * can ask them again and again.
 */
#include "tests/game/MG/OmeletteHands.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/tasks/task_TimingTouch.hpp"

namespace {

// An arrow's ring is where a finger begins.
Spot ringOf(std::string_view arrow) { return Spot::inWorld(findObject(arrow)->worldPosition()); }

bool isShown(std::string_view arrow)
{
    const Ref<Object> found = findObject(arrow);
    // An arrow has to be found before its line is asked for. One that exists but is INST_OUT
    // counts as not shown.
    return found && found->need<MG_Line>()->getLineStatus() != INST_OUT;
}

// Gives an empty Ref when the marker is missing or not waiting, so the result serves as a
// condition too.
Ref<task_TimingTouch> restingMarker()
{
    const auto marker = findComponent<task_TimingTouch>();
    return marker && marker->IsWait() ? marker : Ref<task_TimingTouch>();
}

}

void openMilkBottles(Player& player)
{
    player.waitFor("the arrow on the toothpick", [] { return isShown("flick arrow"); });
    player.swipe(ringOf("flick arrow"), -45);
    player.frames(5);
}

void makeOmelette(Player& player)
{
    constexpr float STROKE = 180, STIRRING_RADIUS = 110;

    player.waitFor("an arrow or the marker", [] {
        return restingMarker() || isShown("pour arrow") || isShown("stir arrow") || isShown("fold arrow") || isShown("push arrow");
    });

    // Stirring is asked for last, so another arrow or a resting marker that is there at the same
    // time goes first.
    if (isShown("pour arrow")) player.stroke(ringOf("pour arrow"), 225, STROKE);
    else if (isShown("fold arrow")) player.stroke(ringOf("fold arrow"), 270, STROKE);
    else if (isShown("push arrow")) player.stroke(ringOf("push arrow"), 90, STROKE);
    else if (const auto marker = restingMarker()) player.tap(marker);
    else if (isShown("stir arrow")) {
        // Puts the finger on the circle itself, one radius to the right of its centre, where the
        // stirring begins.
        player.touch(ringOf("stir arrow") + vec2(STIRRING_RADIUS, 0));
        do player.moveAround(ringOf("stir arrow"), STIRRING_RADIUS, -0.25f);
        while (findObject("chopsticks")->active());
        // The finger stays down until the chopsticks are no longer active, so the stirring is one
        // unbroken touch however often the loop runs.
        player.lift();
    }
    player.frames(2);
}
