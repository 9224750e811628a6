// A hand that grates.
#pragma once
#include "engine/touch/Collider.hpp"
#include "game/MG/MG141/MG141_OrosiGane_Tool.hpp"
#include "tests/player/Arrows.hpp"
#include <algorithm>

inline Ref<Object> grater() { return findComponent<MG141_OrosiGane_Tool>()->object; }

// None while it has flown off.
inline Ref<Object> foodOnGrater()
{
    const auto looks = grater()->children();
    const auto food  = std::ranges::find_if(looks, [](const Ref<Object>& part) { return part->shown() && part->get<Collider>(); });
    return food == looks.end() ? Ref<Object>() : *food;
}

// Up and down again, with a finger that is on the food.
inline void rubOnce(Player& player, float speed = 0)
{
    const auto tool = grater()->need<MG141_OrosiGane_Tool>();
    for (const Ref<Object>& end : {tool->GetMinPosObj(), tool->GetMaxPosObj()})
        player.moveTo(Spot::inWorld(grater()->toWorld(end->position * vec3(0, 1, 1))), speed);
}

// Rubs until the food flies off, and brings it back.
inline void grateFood(Player& player)
{
    if (!foodOnGrater()) return dragBack(player);

    player.touch(foodOnGrater());
    for (int rubs = 0; rubs < 10 && foodOnGrater(); ++rubs) rubOnce(player);
    player.lift();
}
