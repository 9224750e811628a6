#include "tests/game/MG/MG102_Hand.hpp"
#include "game/MG/MG102/MG102_Main.hpp"

// To and fro over a patch; and the fish over, when it is clean.
void scrapeScales(Player& player)
{
    const auto game = findComponent<MG102_Main>();
    if (game->isWaitingForTurn()) return player.swipe(game->m_objFish, 180);

    const List<Ref<Object>> patches = game->unfinished();
    if (patches.empty()) return player.frames(1);
    player.touch(patches.front());
    for (const vec2 way : {vec2(30, 60), vec2(20, -120), vec2(-60, 120), vec2(10, -60)}) player.moveBy(way);
    player.lift();
}
