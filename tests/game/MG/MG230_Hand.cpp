/*
 * Makes one go at the omelette from what the screen shows: it waits for an arrow or a resting
 * marker, then strokes, taps or stirs to match.
 */
#include "tests/game/MG/MG230_Hand.hpp"
#include "game/tasks/task_TimingTouch.hpp"
#include "tests/player/Arrows.hpp"

static Ref<task_TimingTouch> restingMarker()
{
    // Gives nothing while the marker is still flying, so the hand does not tap too early.
    const auto marker = findComponent<task_TimingTouch>();
    return marker && marker->IsWait() ? marker : Ref<task_TimingTouch>();
}

void makeOmelette(Player& player)
{
    constexpr float STROKE = 180, STIRRING_RADIUS = 110;

    player.waitFor("an arrow or the marker", [] {
        return restingMarker() || isArrowShown("pour arrow") || isArrowShown("stir arrow") || isArrowShown("fold arrow") ||
               isArrowShown("push arrow");
    });

    if (isArrowShown("pour arrow")) player.stroke(ringOf("pour arrow"), 225, STROKE);
    else if (isArrowShown("fold arrow")) player.stroke(ringOf("fold arrow"), 270, STROKE);
    else if (isArrowShown("push arrow")) player.stroke(ringOf("push arrow"), 90, STROKE);
    else if (const auto marker = restingMarker()) player.tap(marker);
    else if (isArrowShown("stir arrow")) {
        // Touches the right edge of the ring and then goes round in quarter turns. The chopsticks
        // are looked at after each quarter, so the stirring stops soon after they are gone.
        player.touch(ringOf("stir arrow") + vec2(STIRRING_RADIUS, 0));
        do player.moveAround(ringOf("stir arrow"), STIRRING_RADIUS, -0.25f);
        while (findObject("chopsticks")->active());
        player.lift();
    }
    player.frames(2);
}
