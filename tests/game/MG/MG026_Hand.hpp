// How a person peels.
#pragma once
#include "game/MG/MG026/scr026_Food.hpp"
#include "game/MG/MG026/scr026_Hand.hpp"
#include "tests/player/Player.hpp"

// None while it is exchanged for the next.
inline Ref<scr026_Food> foodInHand()
{
    const auto foods = findComponent<scr026_Hand>()->object->parent()->getAllBelow<scr026_Food>();
    return foods.empty() || glm::length(foods.back()->object->position) > 2 ? Ref<scr026_Food>() : foods.back();
}

// On the plane that touches the food in front. Beside: 1 is its edge, +x on the left. Down: 0 is where strokes may begin, 1 their end.
inline Spot spotOnPeel(float beside, float down)
{
    const auto food = foodInHand();
    const vec3 place{beside * food->FOOD_RADIUS, 0, food->FOOD_RADIUS};
    return Spot::inWorld(
        food->object->toWorld(place + vec3(0, glm::mix(food->LOCATER_TOP->position.y, food->LOCATER_BOTTOM->position.y, down), 0)));
}

inline void strokeDown(Player& player, float beside, float from = -0.1f, float to = 1)
{
    const Spot end = spotOnPeel(beside, to);    // before the food may leave
    player.touch(spotOnPeel(beside, from));
    player.moveTo(end);
    player.lift();
}

// One face: the middle, then each side twice.
inline void peelFood(Player& player)
{
    player.waitFor("food in the hand", [] { return bool(foodInHand()); });
    for (const float beside : {0.f, 0.5f, -0.5f, 0.6f, -0.6f})
        if (foodInHand()) strokeDown(player, beside);
}
