#include "tests/game/MG/MG131_Hand.hpp"
#include "game/MG/MG131/MG131_Main.hpp"

// Up and down, five times a second.
void shakeBag(Player& player)
{
    constexpr float WAY = 120, SPEED = 600;

    const auto game = findComponent<MG131_Main>();
    if (!game->isWaitingForPlayer()) return player.frames(1);

    player.touch(game->GetBag());
    for (int i = 0; i < 8 && game->isWaitingForPlayer(); ++i) {
        player.moveBy({0, -WAY}, SPEED);
        player.moveBy({0, WAY}, SPEED);
    }
    player.lift();
}
