#include "tests/game/MG/MG093_Hand.hpp"
#include "game/MG/MG093/MG093_Main.hpp"

#include <cmath>

// Holds the skewer ready until two are about to pass each other, or takes any, and lets go below them.
void skewerFood(Player& player)
{
    constexpr float NEAR = 3, ON_BOARD = 10, PATIENCE = 0.8f;

    const auto game = findComponent<MG093_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(game->m_objTool);
    const auto canBeHit = [](const Ref<MG093_Ingred>& piece) {
        return piece && piece->IsRoll() && !piece->IsJump() && std::abs(piece->object->position.x) < ON_BOARD;
    };
    Ref<MG093_Ingred> best;
    int               most = 0;
    const auto        look = [&] {
        most = 0;
        for (const auto& piece : game->GetIngreds()) {
            const int together = int(std::ranges::count_if(game->GetIngreds(), [&](const auto& other) {
                return canBeHit(piece) && canBeHit(other) && std::abs(other->object->position.x - piece->object->position.x) < NEAR;
            }));
            if (together <= most) continue;
            most = together;
            best = piece;
        }
        return most > 1;
    };
    player.waitUpTo(PATIENCE, look);
    if (most > 0) player.moveTo(best);
    player.lift();
}
