#include "tests/game/MG/MG042_Hand.hpp"
#include "game/MG/MG042/MG042_Food.hpp"
#include "game/MG/MG042/MG042_Main.hpp"
#include "game/MG/MG042/MG042_Sinew.hpp"

void cutSinew(Player& player)
{
    constexpr float LENGTH = 130;

    const auto game = findComponent<MG042_Main>();
    player.waitUpTo(10, [&] { return game->isWaitingForPlayer(); });
    for (const auto& sinew : game->GetFood()->GetSinews()) {
        if (sinew->IsCut()) continue;
        const float angle = sinew->GetStrokeAngle();
        const vec2  way{std::cos(glm::radians(angle)), std::sin(glm::radians(angle))};
        player.stroke(Spot::inWorld(sinew->object->worldPosition()) + way * (-0.5f * LENGTH), angle, LENGTH);
        break;
    }
    player.frames(2);
}
