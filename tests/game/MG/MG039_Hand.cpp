#include "tests/game/MG/MG039_Hand.hpp"
#include "game/Common/tool/tool_pizza_01.hpp"
#include "game/MG/MG039/scr039_Floor.hpp"
#include "game/MG/MG039/scr039_Hand.hpp"

void throwCheese(Player& player, float beside)
{
    const auto floor = findComponent<scr039_Floor>();
    if (floor->IsMiss() || floor->IsEnd()) return player.frames(10);

    // The bowl as it was seen: the camera may leave it before a slow hand begins.
    const vec2 bowl = Spot(floor->LOCATER_INPUT).pixel(), way = Spot(findComponent<scr039_Hand>()->LOCATER_TOOL).pixel() - bowl;
    player.swipe(bowl, glm::degrees(std::atan2(way.y, way.x)) + beside);
}
