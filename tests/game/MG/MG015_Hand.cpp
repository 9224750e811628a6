#include "tests/game/MG/MG015_Hand.hpp"
#include "game/MG/MG015/scr015_Food.hpp"

void tearLeaf(Player& player)
{
    const auto head = findComponent<scr015_Food>();
    player.waitFor("the next leaf", [&] { return head->IsWaiting(); });
    player.swipe(head->Get_SwipeObj(), head->Get_LeavesNo() % 2 == 0 ? 0 : 180);
    player.frames(2);
}
