// Draws the knife down when a food waits, and up again at once.
#pragma once
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "game/MG/MG017/MG017_DivideCut.hpp"
#include "game/MG/MG017/MG017_DivideCut_Ingred.hpp"
#include "tests/player/Cook.hpp"

inline void chopInTime(Cook& cook)
{
    constexpr float REACH = 240;    // pixels

    const auto game = cook.game<MG017_DivideCut>();
    if (!cook.waitUpTo(1, [game] { return game->food() && game->food()->CheckWait(); })) return;

    cook.touch(game->p_ItemObj->object->need("touch"));
    cook.moveBy({0, -REACH});
    cook.moveBy({0, REACH});
    cook.lift();
}
