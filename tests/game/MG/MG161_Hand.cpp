/*
 * Taps the label of the standing shaker, or lets one frame pass when none stands.
 */
#include "tests/game/MG/MG161_Hand.hpp"
#include "game/MG/MG161/MG161_Ajituke.hpp"
#include "game/MG/MG161/MG161_Ajituke_Item.hpp"

void tapShakers(Player& player)
{
    const auto game = findComponent<MG161_Ajituke>();
    if (const auto item = game->standing()) player.tap(item->object->need("label"));
    else player.frames(1);
}
