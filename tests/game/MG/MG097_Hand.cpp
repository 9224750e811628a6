#include "tests/game/MG/MG097_Hand.hpp"
#include "game/MG/MG097/MG097_PowderSpirit.hpp"

void tapSieve(Cook& cook, bool onTheRight)
{
    const auto game  = cook.game<MG097_PowderSpirit>();
    const vec3 sieve = game->p_SieveObj->worldPosition();
    if (std::abs(sieve.x - game->p_Bowl->worldPosition().x) > 1) cook.frames();    // it is coming or leaving
    else cook.tap(Spot::inWorld(sieve) + vec2(onTheRight ? 110 : -110, 20));
}

void siftInTurn(Cook& cook)
{
    tapSieve(cook, false);
    tapSieve(cook, true);
}
