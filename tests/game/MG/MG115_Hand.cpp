#include "tests/game/MG/MG115_Hand.hpp"
#include "game/MG/MG115/MG115_Main.hpp"

void spreadPaste(Player& player)
{
    const auto       game   = findComponent<MG115_Main>();
    const List<vec3> places = game->unfinished();
    if (places.empty()) return player.frames(1);

    const vec3 place  = places.front();
    const auto beside = [&](float x) { return Spot::inWorld({x, place.y, place.z}); };
    player.touch(beside(-11));
    player.moveTo(beside(11));
    player.moveTo(beside(-11));
    player.lift();
}
