/*
 * Waits until the food can be handled, then makes one move: a pull along the grip if there is one,
 * else the filling onto a floured leaf, else a tap.
 */
#include "tests/game/MG/MG233_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG233/MG233_Food.hpp"
#include "game/MG/MG233/MG233_Main.hpp"

void wrapCabbage(Player& player)
{
    const auto game = findComponent<MG233_Main>();
    player.waitFor("the leaf", [&] { return !game->Get_Food()->IsDirection(); });

    const auto food = game->Get_Food();
    if (const auto grip = findComponent<MG_Grip>()) player.stroke(Ref<Object>(grip->object), grip->rot(), 100);
    else if (food->IsFloured()) player.drag(game->OBJ_BOWL, food->OBJ_LEAF);
    else player.tap(game->OBJ_TOOL);
    player.frames(2);
}
