#include "tests/game/MG/MG032_Hand.hpp"
#include "game/MG/MG032/MG032_Aku_01.hpp"
#include "game/MG/MG032/MG032_Main.hpp"

// Round the oldest blob, and whatever else is near it.
void skimFoam(Player& player)
{
    constexpr float RADIUS = 85;

    const auto& blobs = _GameMainCommon::s_GameMainObj.as<MG032_Main>()->GetBlobs();
    if (blobs.empty()) player.frames(6);
    else player.circle(blobs.front(), RADIUS, -1);
}
