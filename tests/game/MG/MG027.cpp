/*
 * Steams food and checks the stove, the time until it burns, the lid and the grades, and then the
 * lid's hop animation by itself. SteamCook repeats steamFood until the stove burns, so its tests
 * begin with the steamer at work. From there they wait until the food is done, put the stove out
 * or let it burn.
 */
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/MG/MG027/MG027_Steam.hpp"
#include "game/MG/MG027/MG027_Steam_FutaAnim.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG027_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG027_Steam";

// The stove burns.
struct SteamCook : Cook {
    explicit SteamCook(int variant = 0, MG_RANK_DEF rank = MG_RANK_DEF::NORMAL) : Cook(SCENE, variant, rank)
    {
        waitForPlay();
        while (!steamer()->IsSteaming()) steamFood(*this);
    }

    Ref<MG027_Steam> steamer() const { return game<MG027_Steam>(); }
    void             waitUntilDone()
    {
        waitFor("all to be done", [&] { return steamer()->IsDone(); });
    }
    void putOut() { tap(steamer()->GetSwitch()); }
};

}

TEST(MG027_Steam, isFair) { expectFairGame(SCENE, 0, steamFood); }

TEST(MG027_Steam, puddingsAreFair) { expectFairGame(SCENE, 1, steamFood); }

TEST(MG027_Steam, whoPutsTheStoveOutTooEarlyOnlyLosesTime)
{
    SteamCook cook;
    cook.strip("early");
    cook.wait(2);
    // Two seconds are too few for the food to be done, so this goes out too early.
    cook.putOut();
    cook.frames(5);
    EXPECT_FALSE(cook.steamer()->IsSteaming());
    // Nobody taps the switch again: the stove has to come back by itself, and the game can still
    // be won with GOOD.
    cook.waitFor("the stove to burn again", [&] { return cook.steamer()->IsSteaming(); });
    cook.waitUntilDone();
    EXPECT_EQ(cook.play(steamFood), GOOD);
}

TEST(MG027_Steam, burnsSoonerOnHigherRanks)
{
    const struct {
        MG_RANK_DEF rank;
        float       seconds;    // from when it is done
    } cases[] = {{MG_RANK_DEF::EASY, 5}, {MG_RANK_DEF::NORMAL, 3}, {MG_RANK_DEF::HARD, 1.2f}};

    for (const auto& c : cases) {
        SCOPED_TRACE(c.seconds);
        SteamCook cook(1, c.rank);
        cook.strip("burnt");
        cook.waitUntilDone();
        // Looks 0.1 seconds before the limit and 0.1 seconds after it. On HARD that means steaming
        // at 1.1 seconds and burnt at 1.3.
        cook.wait(c.seconds - 0.1f);
        EXPECT_TRUE(cook.steamer()->IsSteaming());
        cook.wait(0.2f);
        EXPECT_FALSE(cook.steamer()->IsSteaming());
        EXPECT_EQ(cook.waitForGrade(5), BAD_ZERO);
        EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
    }
}

TEST(MG027_Steam, withItsLidOnItIsOnlyHalfTheWork)
{
    SteamCook cook;
    cook.waitUntilDone();
    cook.putOut();
    cook.waitFor("the lid to be free", [&] { return cook.steamer()->IsLidToTakeOff(); });
    cook.wait(1);
    // The lid could be taken off by now but is left on, so the time ends with the second half of
    // the work undone.
    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(5), NORMAL);
}

TEST(MG027_Steam_FutaAnim, hopsAsOftenAsToldAndComesBackToItsPlace)
{
    // Needs no scene: a bare player is enough to let the frames run.
    auto       player = Player::bare();
    const auto lid    = newObject("lid");
    lid->position     = {1, 2, 3};

    const auto hops    = MG027_Steam_FutaAnim::AddComp(lid);
    float      highest = 0;
    int        landed  = 0;
    player.eachFrame   = [&] {
        highest = std::max(highest, lid->position.y);
        // Counts frames in which the lid is down, not hops. The small margin allows for rounding
        // at its resting height of 2.
        landed += lid->position.y < 2.001f;
    };
    hops->SetHopAnim(10, {0, 4, 0}, 2, true);
    player.frames(25);
    // The resting height of 2 and a hop of 4 make 6.
    EXPECT_NEAR(highest, 6, 0.1f);
    EXPECT_GT(landed, 3);
    EXPECT_EQ(lid->position, vec3(1, 2, 3));
    // The component takes itself off the lid when the hops are over.
    EXPECT_FALSE(lid->get<MG027_Steam_FutaAnim>());
}
