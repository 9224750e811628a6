#include "engine/movement/Tween.hpp"
#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG096/MG096_Ajitsuke.hpp"
#include "tests/game/MG/MG096_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG096_Ajitsuke";
constexpr int         STEAK = 0, FRIES = 1;

}

TEST(Seasoning, isFair) { expectFairGame(SCENE, STEAK, tapWantedShaker); }

TEST(Seasoning, friesCanBeWonOnHard) { expectSureHandExcels(SCENE, FRIES, tapWantedShaker); }

TEST(Seasoning, onlyTheWantedShakerCountsAndQuickAnswersRaiseTheTempo)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG096_Ajitsuke>();
    const auto next = [&] { cook.waitFor("the next answer", [&] { return game->isWaitingForPlayer(); }); };

    next();
    cook.strip("wrong", 0.1f);
    cook.tap(Spot(game->GetBin(false)) + vec2(0, 60));
    cook.frames(2);
    next();
    cook.strip("right", 0.1f);
    EXPECT_EQ(game->m_Meter->GetTarget(), 0);
    EXPECT_FLOAT_EQ(game->GetTempo(), 2);

    tapWantedShaker(cook);
    next();
    EXPECT_EQ(game->m_Meter->GetTarget(), 1);
    EXPECT_FLOAT_EQ(game->GetTempo(), 1.8f) << "quick";

    cook.wait(2);
    tapWantedShaker(cook);
    next();
    EXPECT_EQ(game->m_Meter->GetTarget(), 2);
    EXPECT_FLOAT_EQ(game->GetTempo(), 1.8f) << "late";

    cook.touch("plate");
    cook.wait(3.7f);
    next();
    EXPECT_EQ(game->m_Meter->GetTarget(), 2);
    EXPECT_FLOAT_EQ(game->GetTempo(), 2) << "no answer";

    cook.moveTo(Spot(game->GetBin(true)) + vec2(0, 60));
    cook.frames(2);
    EXPECT_EQ(game->m_Meter->GetTarget(), 3) << "the finger that rested beside them";
}

TEST(Seasoning, aFingerThatStaysDownAnswersOnlyOnce)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG096_Ajitsuke>();
    const auto next = [&] { cook.waitFor("the next answer", [&] { return game->isWaitingForPlayer(); }); };

    next();
    cook.touch(Spot(game->GetBin(true)) + vec2(0, 60));
    cook.frames(2);
    next();
    cook.wait(1);
    EXPECT_TRUE(game->isWaitingForPlayer());
    EXPECT_EQ(game->m_Meter->GetTarget(), 1);
}

TEST(Seasoning, aFingerMayWaitOnItsShakerForTheTimeToAnswer)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG096_Ajitsuke>();
    tapWantedShaker(cook);
    cook.waitFor("their leaving", [&] { return !game->GetBin(true); });
    cook.waitFor("the next ones", [&] { return game->GetBin(true) && !isMoving(game->GetBin(true)); });
    EXPECT_FALSE(game->isWaitingForPlayer());
    cook.touch(Spot(game->GetBin(true)) + vec2(0, 60));
    cook.wait(1);
    EXPECT_EQ(game->m_Meter->GetTarget(), 2);
}
