#include "tests/game/MG/MG043_Hand.hpp"
#include "game/MG/MG043/MG043_Food.hpp"

Spot spotOnMeat(float x, float z)
{
    const auto meat = findComponent<MG043_Food>();
    return Spot::inWorld(meat->OBJ_FOOD->toWorld({x * meat->MARK_AREA.x, meat->MARK_HEIGHT, z * meat->MARK_AREA.y}));
}

// Row by row, like a person who looks where no imprint is.
void poundMeat(Player& player)
{
    for (const float z : {-0.6f, 0.f, 0.6f})
        for (const float x : {-0.7f, -0.25f, 0.25f, 0.7f}) player.tap(spotOnMeat(x, z));
}
