#include "tests/game/MG/MG316_Hand.hpp"
#include "game/Common/tool/tool_source_bottle_Base.hpp"
#include "game/MG/MG316/MG316_SauceGake.hpp"

using Food = MG316_SauceGake_Ingred;

// What the hot dog below the bottles lacks, one sauce after the other.
void addSauces(Player& player)
{
    const auto game = findComponent<MG316_SauceGake>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    const auto food = game->GetIngred();
    for (const int sauce : {Food::L, Food::R})
        if (food->CheckCommandOKPoint(sauce)) player.hold(game->p_ItemTask[sauce], 0.4f);
    player.frames(2);
}
