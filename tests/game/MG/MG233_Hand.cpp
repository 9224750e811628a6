#include "tests/game/MG/MG233_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG233/MG233_Food.hpp"
#include "game/MG/MG233/MG233_Main.hpp"

void wrapCabbage(Player& player)
{
    const auto  game = findComponent<MG233_Main>();
    const auto& food = game->Get_Food();
    player.waitFor("the leaf", [&] { return !food->IsDirection(); });
    if (const auto grip = findComponent<MG_Grip>()) player.stroke(Ref<Object>(grip->object), grip->rot(), 1.3f * food->FOLD_LENGTH);
    else if (food->IsFloured()) player.drag(game->OBJ_BOWL, food->OBJ_LEAF);
    else player.tap(game->OBJ_TOOL);
    player.frames(2);
}
