#include "tests/game/MG/MG389_Hand.hpp"
#include "game/MG/Common/MG_Grip.hpp"

// One stroke; a short one is finished the next time.
void strokeLog(Player& player)
{
    const auto grip = findComponent<MG_Grip>();
    if (!grip) return player.frames(1);

    player.touch(grip);
    player.moveBy({520, 0});
    player.lift();
}
