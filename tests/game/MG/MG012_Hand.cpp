#include "tests/game/MG/MG012_Hand.hpp"
#include "game/input/ktTouchCheck_Line.hpp"
#include "game/input/ktTouchCheck_Roll.hpp"
#include "game/tasks/task_LineMove.hpp"
#include "tests/player/Arrows.hpp"

// The pale arrow that only tells what comes next has no recogniser yet.
static bool isAsked()
{
    const bool isListening = !findComponents<ktTouchCheck_Line>().empty() || !findComponents<ktTouchCheck_Roll>().empty();
    return isListening && findComponents<task_LineMove>().empty();
}

Ref<MG_Line> arrowToKneadBy(Player& player)
{
    constexpr float LONGEST_WAIT = 3;

    if (player.waitUpTo(LONGEST_WAIT, isAsked))
        for (const auto& arrow : findComponents<MG_Line>())
            if (arrow->getLineStatus() == INST_IN) return arrow;
    return {};
}

void kneadBowl(Player& player)
{
    if (arrowToKneadBy(player)) followArrow(player);
}
