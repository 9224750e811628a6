#include "tests/game/MG/MG123_Hand.hpp"
#include "game/MG/MG123/MG123_Catcher.hpp"
#include "game/MG/MG123/MG123_Ingred.hpp"
#include "game/MG/MG123/MG123_Main.hpp"

// The sausage that is missing nearest to there.
static Ref<Object> freeBun(const MG123_Catcher& tray, float x)
{
    Ref<Object> nearest;
    const auto  distance = [x](Ref<Object> bun) { return std::abs(bun->worldPosition().x - x); };
    for (const Ref<Object> sausage : tray.m_objLinkedCatchIngreds)
        if (!sausage->shown() && (!nearest || distance(sausage->parent()) < distance(nearest))) nearest = sausage->parent();
    return nearest;
}

// Drags the nearest empty bun below the lowest sausage, and waits there.
void catchSausage(Player& player)
{
    const auto game = findComponent<MG123_Main>();
    const auto next = game->GetIngred();
    if (!game->isWaitingForPlayer() || !next) return player.frames(1);

    const auto  tray = game->GetCatcher();
    const float x    = next->object->worldPosition().x;
    const vec3  bun  = freeBun(*tray, x)->worldPosition();
    player.touch(tray);
    player.moveBy({Spot::inWorld({x, bun.y, bun.z}).pixel().x - Spot::inWorld(bun).pixel().x, 0});
    player.lift();
    player.waitUpTo(5, [&] { return game->GetIngred() != next; });
}
