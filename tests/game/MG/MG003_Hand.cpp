#include "tests/game/MG/MG003_Hand.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/MG/MG003/MG003_Saute_Main.hpp"
#include "tests/player/Arrows.hpp"

void fryAndStir(Player& player)
{
    constexpr float STIRRING_RADIUS = 90;

    const auto game = _GameMainCommon::s_GameMainObj.as<MG003_Saute_Main>();
    for (int slot = 0; slot < game->GetUseIngredNum(); ++slot)
        if (game->IsWaitingForTap(slot)) return player.tap(game->GetIcon(slot));

    if (game->IsAllInBlue()) player.tap(game->GetEndIcon());
    else player.circle(ringOf("stir arrow"), STIRRING_RADIUS);
}
