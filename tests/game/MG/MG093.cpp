#include "game/MG/MG093/MG093_Main.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG093_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG093_SkewerIngred_3";

TEST(Skewering, isFair) { expectFairGame(SCENE, 0, skewerFood); }

// A skewer that is laid where nothing or something comes by.
TEST(Skewering, aFingerThatOnlyRestsDoesNotThrust)
{
    Cook cook(SCENE, 0);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game = cook.game<MG093_Main>();
    cook.touch(game->m_objTool);
    cook.wait(2);
    EXPECT_EQ(game->GetStabNum(), 0);
    EXPECT_TRUE(game->isWaitingForPlayer());
    cook.lift();
    cook.waitFor("the thrust", [&] { return !game->isWaitingForPlayer(); });
    cook.waitFor("the next one", [&] { return game->isWaitingForPlayer(); });
    cook.wait(1);
}

TEST(Skewering, aChallengeGoesOnUntilTheTimeIsOver)
{
    Cook cook(SCENE, 1, MG_RANK_DEF::HARD, {.before = chooseChallenge});
    cook.strip("challenge", 2);
    EXPECT_EQ(cook.play(skewerFood), MINIGAMESCORE::GOOD) << "a first record";
    EXPECT_GT(zefaGameInfo::GET_CHALLENGE_SCORE(), 8 * 4 * 400) << "more than eight skewers";
    EXPECT_GT(Cook::lastPlaySeconds(), 59);
}
