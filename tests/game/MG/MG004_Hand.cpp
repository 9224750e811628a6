#include "tests/game/MG/MG004_Hand.hpp"
#include "game/MG/MG004/MG004_FireControl.hpp"
#include "game/MG/MG004/MG004_InNabe.hpp"
#include "game/MG/MG004/MG004_Main.hpp"
#include "game/MG/MG004/MG004_Put.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Stove.hpp"

void simmer(Player& player)
{
    constexpr float STIRRING_RADIUS = 90;

    const auto game = findComponent<MG004_Main>();
    if (isFlameAskedFor()) return setFlame(player);

    const auto put = game->GetCommand().as<MG004_Put>();
    if (!put && !game->GetCommand().as<MG004_FireControl>()) return player.circle(ringOf("stir arrow"), STIRRING_RADIUS, -1);

    if (put && put->GetIngred(0)) player.drag(put->GetIngred(0), ringOf("goal mark"));
    player.frames(2);
}
