#include "engine/content/Content.hpp"
#include "game/Common/tool/tool_mixer_Base.hpp"
#include "game/MG/MG128/MG128_Mixer.hpp"
#include "game/tasks/task_ModelRecovery.hpp"
#include "tests/game/MG/MG128_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG128_Mixer";

TEST(MachineMixing, isFair) { expectFairGame(SCENE, 0, mixCarefully); }

TEST(MachineMixing, doughIsFair) { expectFairGame(SCENE, 1, mixCarefully); }

TEST(MachineMixing, aLidThatIsForgottenFliesOffAndHasToBeFetched)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG128_Mixer>();
    cook.touch(game->GetSwitchObj());
    cook.waitFor("the flight", [&] { return !game->isWaitingForPlayer(); });
    cook.lift();
    const float mixed = game->GetClearNum();
    EXPECT_GT(mixed, 55);

    cook.hold(game->GetSwitchObj(), 1);
    EXPECT_EQ(game->GetClearNum(), mixed) << "nothing is mixed without a lid";
    dragBack(cook);
    cook.waitFor("the lid", [&] { return !findComponent<task_ModelRecovery>() && game->isWaitingForPlayer(); });
    cook.hold(game->GetSwitchObj(), 0.5f);
    EXPECT_GT(game->GetClearNum(), mixed);
}

TEST(MachineMixing, whatIsMixedMayLookFinishedWheneverTheMotorRests)
{
    addContent("scenes/Rests",
               "Frame: {like: MG/common/frame}\n"
               "Game: {like: MG/128/MG128_Mixer, Stage: {Game: {MG128_Mixer: {INGRED_CHANGE_CNT_MAX: 20, INGRED_END_CNT: 0}}}}");
    Cook cook("Rests");
    cook.waitForPlay();
    const auto food = findComponent<MG128_Mixer_Ingred>();
    for (int run = 0; run < 2; ++run) {
        cook.touch(cook.game<MG128_Mixer>()->GetSwitchObj());
        cook.wait(0.4f);
        EXPECT_FALSE(food->p_EndModel->shown());
        cook.lift();
        cook.frames(2);
        EXPECT_TRUE(food->p_EndModel->shown());
    }
}
