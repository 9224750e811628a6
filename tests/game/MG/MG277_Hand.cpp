#include "tests/game/MG/MG277_Hand.hpp"
#include "game/MG/MG277/MG277_Burger.hpp"

// What pulses on the burger is dragged there from its dish.
void addLayer(Player& player)
{
    const auto game = findComponent<MG277_Burger>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.drag(game->GetGameData()->p_IngredData[game->GetAnsNo()], game->GetShadow());
    player.frames(2);
}
