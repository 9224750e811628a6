#include "tests/player/Arrows.hpp"
#include "engine/movement/Animator.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include <glm/trigonometric.hpp>

static Ref<MG_Line> shownArrow()
{
    for (const auto& arrow : findComponents<MG_Line>())
        if (arrow->getLineStatus() == INST_IN) return arrow;
    return {};
}

static Spot placeOf(Ref<MG_Line> arrow) { return Spot::inWorld(arrow->object->worldPosition(), arrow->object->layer); }

// While a finger presses, the arrow's own hand tells when to let go: it goes up.
static void pressAndLetGo(Player& player, Ref<MG_Line> arrow)
{
    const auto hand = arrow->object->getBelow<Animator>();

    player.frames(2);    // the arrow may still be on its way to what it follows
    player.touch(placeOf(arrow));
    player.frames(2);
    player.waitUpTo(10, [&] { return hand->now().time == 0; });
    player.wait(player.hand.answerSeconds);
    player.lift();
}

void followArrow(Player& player)
{
    constexpr float RADIUS = 120, HALF_A_SAW = 130, HALF_A_RUB = 260, ACROSS = 620, CARRY = 180;

    Ref<MG_Line> arrow;
    player.waitFor("an arrow", [&] { return bool(arrow = shownArrow()); });
    const Spot  place = placeOf(arrow);
    const float angle = 270 - vec3(arrow->object->worldAngles()).y;
    const vec2  way   = vec2(std::cos(glm::radians(angle)), std::sin(glm::radians(angle)));

    switch (arrow->GetPatternNo()) {
    case MG_LINE_PAT_YAJI_S: player.swipe(place, angle); break;
    case MG_LINE_PAT_TOUCH: player.tap(place); break;
    case MG_LINE_PAT_PRESS: pressAndLetGo(player, arrow); break;
    case MG_LINE_PAT_ROLL: player.circle(place, RADIUS, -1.2f); break;
    case MG_LINE_PAT_HASEN_01: player.trace({place + way * HALF_A_SAW, place + way * -HALF_A_SAW, place + way * HALF_A_SAW}); break;
    case MG_LINE_PAT_ZIGZAG:
        for (const float side : {-1.f, 1.f}) player.drag(place + vec2(-HALF_A_RUB, 0), place + vec2(HALF_A_RUB, side * 20));
        break;
    case MG_LINE_PAT_KOKOKARA: player.drag(place, place + way * ACROSS); break;
    case MG_LINE_PAT_DRAG: player.drag(place, place + way * CARRY * arrow->object->scale.x / arrow->getCellLineScale_Base().x); break;
    case MG_LINE_PAT_OBOERU: break;    // something to remember
    default: throw std::runtime_error(fmt::format("followArrow() does not know {}", nameOf(arrow->GetPatternNo())));
    }
    player.frames(5);
}

void dragBack(Player& player)
{
    const auto flight = findComponent<task_ModelRecovery>();
    player.waitFor("the arrow that leads back", [&] { return !flight->IsDirection(); });

    player.drag(Spot::inWorld(flight->object->worldPosition()), Spot::inWorld(flight->GetTarget()->worldPosition()));
    player.frames(2);
}
