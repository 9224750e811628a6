#include "tests/game/MG/MG123_Hand.hpp"
#include "game/MG/MG123/MG123_Catcher.hpp"
#include "game/MG/MG123/MG123_Main.hpp"

// Drags the nearest empty bun below the lowest sausage, and waits there.
void catchSausage(Player& player)
{
    const auto game = findComponent<MG123_Main>();
    const auto next = game->GetIngred();
    if (!game->isWaitingForPlayer() || !next) return player.frames(1);

    const auto  tray = game->GetCatcher();
    const auto  bun  = tray->freeSlot(next->worldPosition().x)->parent();
    const float way  = Spot::inWorld(vec3(next->worldPosition().x, bun->worldPosition().y, bun->worldPosition().z)).pixel().x -
                      Spot::inWorld(bun->worldPosition()).pixel().x;
    player.touch(tray);
    player.moveBy({way, 0});
    player.wait(0.2f);
    player.lift();
    player.waitUpTo(5, [&] { return game->GetIngred() != next; });
}
