#include "tests/game/MG/MG052_Hand.hpp"
#include "game/MG/MG052/MG052_Nobasu.hpp"
#include "game/MG/MG052/MG052_Nobasu_Ingred.hpp"

void rollDough(Player& player)
{
    const auto game  = findComponent<MG052_Nobasu>();
    const auto dough = game->dough();
    player.waitFor("the dough", [&] { return game->isReady(); });

    const Spot middle = dough;
    player.touch(middle);
    for (const float way : {170.f, -170.f}) player.moveTo(middle + vec2(0, way));
    player.lift();
}
