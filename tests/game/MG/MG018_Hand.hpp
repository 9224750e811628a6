// A hand that butters the pan.
#pragma once
#include "game/MG/MG018/MG018_Butter_Mark.hpp"
#include "tests/player/Player.hpp"

// The butter rides above the finger.
inline Spot fingerFor(vec3 butterPlace) { return Spot::inWorld(butterPlace + vec3(0, 1, 0)) + vec2(0, -40); }

inline Ref<Object> waitForButter(Player& player)
{
    const Ref<Object> butter = player.waitFor("butter(Clone)");
    player.waitFor("the butter to land", [&] { return butter->position.y == 0; });
    return butter;
}

// Round the rim and once further in, then from one bare spot to the next. A person sees where the butter goes and steers by that.
inline void butterPan(Player& player)
{
    const Ref<Object> butter = waitForButter(player);
    const Spot        middle = fingerFor(butter->parent()->worldPosition());

    player.touch(butter);
    player.moveAround(middle, 230, 1);
    player.moveAround(middle, 110, 1);

    for (int tries = 0; tries < 100; ++tries) {
        Ref<Object> bare;
        const auto  away = [&](const Ref<Object>& spot) { return glm::distance(spot->position, butter->position); };
        for (const auto& mark : findComponents<MG018_Butter_Mark>())
            if (!mark->GetHitFlag() && (!bare || away(mark->object) < away(bare))) bare = mark->object;
        if (!bare) break;

        player.moveBy(Spot::inWorld(bare->worldPosition()).pixel() - Spot::inWorld(butter->worldPosition()).pixel());
        player.wait(player.hand.answerSeconds);
    }
    player.lift();
    player.wait(2);
}
