#include "game/MG/MG048/MG048_MakeBall.hpp"
#include "tests/game/MG/MG048_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE     = "MG048_MakeBall";
constexpr int         MEATBALLS = 0, FILLED = 1;

}

TEST(BallMaking, isFair) { expectFairGame(SCENE, MEATBALLS, makeBall); }
TEST(BallMaking, withAFillingIsFair) { expectFairGame(SCENE, FILLED, makeBall); }

static Ref<MG048_MakeBall> gameWithALump(Cook& cook)
{
    cook.waitForPlay();
    const auto game = cook.game<MG048_MakeBall>();
    makeBall(cook);
    cook.waitFor("the lump", [&] { return game->GetCommand() == MG048_COMMAND::ROLL; });
    return game;
}

TEST(BallMaking, aFlickFetchesALumpOnlyWhenItBeginsOnTheBowl)
{
    Cook cook(SCENE, MEATBALLS);
    cook.waitForPlay();
    const auto game = cook.game<MG048_MakeBall>();
    cook.trace({Spot(game->p_BowlObj) + vec2(220, 60), game->p_BowlObj, game->p_PalmPos});
    cook.frames(2);
    EXPECT_EQ(game->GetCommand(), MG048_COMMAND::BOWL);
    makeBall(cook);
    cook.frames(2);
    EXPECT_NE(game->GetCommand(), MG048_COMMAND::BOWL);
}

TEST(BallMaking, aRingCountsRoundTheMiddleOfTheLump)
{
    Cook       cook(SCENE, MEATBALLS);
    const auto game = gameWithALump(cook);
    cook.circle(Spot::inWorld(game->p_PalmPos->worldPosition()) + vec2(0, 45), 35, -1);
    EXPECT_EQ(game->GetRolls(), 1);
}

TEST(BallMaking, aTurnGoesOnWhereTheFingerLeftOff)
{
    Cook       cook(SCENE, MEATBALLS);
    const auto game = gameWithALump(cook);

    constexpr float RADIUS = 110, HALF = 0.5f;
    cook.circle(game->p_PalmPos, RADIUS, -HALF);
    EXPECT_EQ(game->GetRolls(), 0);
    cook.circle(game->p_PalmPos, RADIUS, -HALF);
    EXPECT_EQ(game->GetRolls(), 1);
}
