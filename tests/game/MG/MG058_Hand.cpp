#include "tests/game/MG/MG058_Hand.hpp"
#include "game/MG/MG058/MG058_PickBud.hpp"
#include "game/MG/MG058/scr058_Bud.hpp"
#include "game/MG/MG058/scr058_Food.hpp"

void ringSprout(Player& player)
{
    const auto game = findComponent<MG058_PickBud>();
    player.waitFor("a sprout", [&] { return !game->GetFood()->GetBuds().empty(); });
    player.circle(game->GetFood()->GetBuds().front(), 60);
}
