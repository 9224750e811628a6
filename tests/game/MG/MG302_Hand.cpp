/*
 * Finds a clam that waits for input and swipes it in direction 90.
 */
#include "tests/game/MG/MG302_Hand.hpp"
#include "game/MG/MG302/MG302_Ingred.hpp"
#include "game/MG/MG302/MG302_Main.hpp"

Ref<MG302_Ingred> waitForClam(Player& player)
{
    const auto        game = findComponent<MG302_Main>();
    Ref<MG302_Ingred> ready;
    player.waitFor("a clam", [&] {
        // The loop doesn't stop at the first match, so the last ready clam on the list is taken.
        for (const auto& clam : game->GetIngreds())
            if (clam->IsWaitInput()) ready = clam;
        return bool(ready);
    });
    return ready;
}

void flickClam(Player& player)
{
    const auto clam = waitForClam(player);
    player.swipe(clam, 90);
    player.frames(2);
}
