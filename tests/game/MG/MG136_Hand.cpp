#include "tests/game/MG/MG136_Hand.hpp"
#include "game/Common/tool/tool_otama_00_03.hpp"
#include "game/MG/MG136/MG136_Serve.hpp"
#include "game/MG/MG136/MG136_Serve_Ingred.hpp"

// Down to where the plate would have what it wants. A child doesn't stop that exactly.
void ladle(Player& player)
{
    const auto game  = findComponent<MG136_Serve>();
    const auto ladle = game->GetOtama();
    player.waitFor("the ladle", [&] { return game->IsReady(); });

    const int wanted = game->GetIngred()->GetAnsIngredNum() - game->GetIngred()->GetNowIngredNum();
    player.touch(ladle);
    while (player.isTouching() && game->GetOtamaIngredNum() < wanted) player.moveBy({0, -12}, 400);
    if (player.isTouching()) player.moveBy({0, -player.hand.beside / 2}, 400);
    player.lift();
}
