#include "tests/game/MG/MG109_Hand.hpp"
#include "game/MG/MG109/MG109_MakeGyouza.hpp"

#include <cmath>

// From the left end of the far rim to the right.
static void wetRim(Player& player, Ref<Object> skin)
{
    const float radius = findComponent<MG109_MakeGyouza>()->R_WATER;
    List<Spot>  rim;
    for (float angle = 0; angle >= -190; angle -= 19)
        rim.push_back(
            Spot::inWorld(skin->worldPosition() + radius * vec3(std::cos(glm::radians(angle)), 0, std::sin(glm::radians(angle)))));
    player.trace(rim);
}

void makeDumplings(Player& player)
{
    constexpr float UP = 90, PRESS = 0.45f;

    const auto        game = findComponent<MG109_MakeGyouza>();
    const Ref<Object> spot = game->GetSpot();
    switch (game->GetWish()) {
    case MG109_MakeGyouza::Wish::DROP: return player.tap(spot);
    case MG109_MakeGyouza::Wish::WATER: return wetRim(player, spot);
    case MG109_MakeGyouza::Wish::FOLD: return player.swipe(spot, UP);
    case MG109_MakeGyouza::Wish::PUSH: return player.hold(spot, PRESS);
    case MG109_MakeGyouza::Wish::NOTHING: return player.frames(1);
    }
}
