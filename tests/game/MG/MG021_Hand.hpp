// Saws to and fro for as long as the knife is on the food, without lifting the finger between the strokes.
#pragma once
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/MG021/MG021_Slide.hpp"
#include "tests/player/Cook.hpp"

inline void sawSlices(Cook& cook)
{
    constexpr float REACH = 160, ON_FOOD = 6;    // pixels, units

    const auto        game  = cook.game<MG021_Slide>();
    const Ref<Object> knife = game->p_ItemObj->object;
    if (knife->position.z > ON_FOOD) return cook.wait(0.1f);

    cook.touch(knife->need("touch"));
    for (int stroke = 0; stroke < 4; ++stroke) cook.moveBy({0, stroke % 2 == 0 ? REACH : -REACH});
    cook.lift();
}
