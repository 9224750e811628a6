#include "tests/game/MG/MG049_Hand.hpp"
#include "game/MG/MG049/MG049_Main.hpp"

void shakeAndToss(Player& player)
{
    constexpr float SHAKE = 60, UP = 90, DOWN_LEFT = 225;

    const auto game = findComponent<MG049_Main>();
    switch (game->GetWish()) {
    case MG049_Main::Wish::SHAKE: return player.stroke(game->GetFood(), UP, SHAKE);
    case MG049_Main::Wish::POUR: return player.swipe(game->GetInIngred(), DOWN_LEFT);
    case MG049_Main::Wish::TOSS: return player.swipe(game->GetFood(), UP);
    case MG049_Main::Wish::NOTHING: return player.frames(3);
    }
}
