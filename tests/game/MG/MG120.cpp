#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG120/MG120_koneru.hpp"
#include "tests/game/MG/MG120_Hand.hpp"
#include "tests/player/GentleHand.hpp"

static constexpr const char* SCENE = "MG120_koneru";

TEST(DoughKneading, isFair) { expectFairGame(SCENE, 0, kneadDough); }
TEST(DoughKneading, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 0, kneadDough); }

TEST(DoughKneading, shortTouchesDoNotAddUpToAStroke)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG120_koneru>();
    for (int touch = 0; touch < 4; ++touch) cook.stroke(game->dough(), 90, 30);
    cook.frames(2);
    EXPECT_TRUE(game->isWaitingForPlayer());
    cook.stroke(game->dough(), 90, 60);
    cook.frames(2);
    EXPECT_FALSE(game->isWaitingForPlayer());
}

TEST(DoughKneading, onlyTheRightFlickCounts)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game    = cook.game<MG120_koneru>();
    const auto hangs   = [&] { return game->isLifted() && game->isWaitingForPlayer(); };
    const auto kneaded = [&] { return MG_Meter::getNormaBar_Target(); };
    while (!hangs()) kneadDough(cook);

    cook.strip("mishap");
    const int before = kneaded();
    const struct {
        const char* flick;
        float       speed;
        int         points;
    } cases[] = {{"too strong", 16000, 0}, {"too weak", 250, 0}, {"right", 2000, 1}};
    for (const auto& c : cases) {
        cook.waitFor("the dough in the air", hangs);
        cook.swipe(game->dough(), 270, c.speed);
        cook.wait(1);
        EXPECT_EQ(kneaded() - before, c.points) << c.flick;
    }
}

TEST(DoughKneading, whoGoesOnAtOnceGetsFasterHands)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG120_koneru>();
    while (game->combo() < 4) kneadDough(cook);
    const float fast = game->combo();
    cook.waitFor("the next stroke", [&] { return game->isWaitingForPlayer(); });
    cook.wait(1);
    kneadDough(cook);
    EXPECT_LT(game->combo(), fast);
}
