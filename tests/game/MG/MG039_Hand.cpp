#include "tests/game/MG/MG039_Hand.hpp"
#include "game/Common/tool/tool_pizza_01.hpp"
#include "game/MG/MG039/scr039_Floor.hpp"
#include "game/MG/MG039/scr039_Hand.hpp"

void throwCheese(Player& player, float beside)
{
    const auto floor = findComponent<scr039_Floor>();
    if (floor->IsMiss() || floor->IsEnd()) return player.frames(10);

    const vec2 way = Spot(findComponent<scr039_Hand>()->LOCATER_TOOL).pixel() - Spot(floor->LOCATER_INPUT).pixel();
    player.swipe(floor->LOCATER_INPUT, glm::degrees(std::atan2(way.y, way.x)) + beside);
}
