#include "tests/game/MG/MG044_Hand.hpp"
#include "game/MG/MG044/scr044_Food.hpp"
#include "game/MG/MG044/scr044_Kankiri.hpp"

void workOpener(Player& player)
{
    const auto can = findComponent<scr044_Food>();
    player.waitFor("the can", [&] { return !can->IsDirection(); });
    if (can->IsLidOffered()) {
        player.lift();
        player.swipe(can->OBJ_LID, 0);
        player.frames(2);
        return;
    }
    const bool isUp = can->GetHoleNum() % 2 == 0;
    if (can->GetHoleNum() == 0) player.touch(can->OBJ_KANKIRI->Get_Locater());
    player.moveBy({0, isUp ? 80 : -80}, 300);
    player.wait(0.1f);
}
