#include "tests/game/MG/MG128_Hand.hpp"
#include "game/Common/tool/tool_mixer_Base.hpp"
#include "game/MG/MG128/MG128_Mixer.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/player/Arrows.hpp"

// Holds the switch until the lid rattles, and presses that down. One that has flown off is fetched.
void mixCarefully(Player& player)
{
    const auto game = findComponent<MG128_Mixer>();
    if (!game->isWaitingForPlayer()) return player.frames(1);
    if (findComponent<task_ModelRecovery>()) return dragBack(player);

    player.touch(game->GetSwitchObj());
    player.waitUpTo(10, [&] { return game->isLidLoose() || !game->isWaitingForPlayer(); });
    player.wait(0.2f);
    player.lift();
    if (!game->isWaitingForPlayer()) return;

    player.tap(game->GetMixer()->GetFutaYajiPosObj());
    player.wait(0.1f);
}
