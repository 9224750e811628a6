/*
 * Taps the first piece whose good moment has come, or else lets three frames pass.
 */
#include "tests/game/MG/MG022_Hand.hpp"
#include "game/MG/MG022/MG022_Ageru3_Ingred.hpp"

void tapWhatLooksOut(Player& player)
{
    for (const auto& ingred : findComponents<MG022_Ageru3_Ingred>())
        if (ingred->CheckGoodTiming()) return player.tap(ingred);
    player.frames(3);
}
