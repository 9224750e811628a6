/*
 * Checks how the noodle game judges a jerk by its direction, its speed and the finger's hold. The
 * tests wait for IsSwing(), touch the food, move it at chosen speeds, and then read the result
 * from m_cmpIngred.
 */
#include "game/MG/MG171/MG171_Main.hpp"
#include "tests/game/MG/MG171_Hand.hpp"
#include "tests/player/GentleHand.hpp"

namespace {

constexpr const char* SCENE = "MG171_YuderuIppatu";

}

TEST(ShakingNoodles, isFair) { expectFairGame(SCENE, 0, shakeNoodles); }
TEST(ShakingNoodles, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 0, shakeNoodles); }

TEST(ShakingNoodles, tooWildAJerkUpwardsThrowsThemOut)
{
    Cook cook(SCENE);
    cook.strip("thrown out", 0.25f);
    cook.waitForPlay();
    const auto game = cook.game<MG171_Main>();
    cook.waitFor("the noodles", [&] { return game->IsSwing(); });
    cook.touch(game->GetFood());
    // The way down is slow, at 400, so that the jerk up at 6000 is the only wild move.
    cook.moveBy({0, -150}, 400);
    cook.moveBy({0, 200}, 6000);
    cook.lift();
    EXPECT_TRUE(game->m_cmpIngred->IsSwingFailure());
    cook.waitFor(
        "fresh ones", [&] { return game->IsSwing(); }, 5);
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
}

TEST(ShakingNoodles, aJerkIsLostWhenTheFingerLetsGo)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG171_Main>();
    cook.waitFor("the noodles", [&] { return game->IsSwing(); });
    cook.touch(game->GetFood());
    cook.moveBy({0, 150}, 500);
    cook.moveBy({0, -150}, 2700);
    // The finger lifts right after the jerk; the test below holds on for 0.2 after each of its
    // own.
    cook.lift();
    cook.wait(0.5f);
    EXPECT_TRUE(game->IsSwing());
    EXPECT_NEAR(game->m_cmpIngred->GetNoodles()->position.y, 0, 0.1f) << "they hang above the basket";
}

TEST(ShakingNoodles, oneStrongJerkDriesThemAtOnce)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG171_Main>();
    cook.waitFor("the noodles", [&] { return game->IsSwing(); });
    cook.touch(game->GetFood());
    for (const float speed : {500.f, 1500.f, 2700.f}) {
        // Runs before each jerk, so the check before 2700 shows that 500 and 1500 were not enough.
        EXPECT_FALSE(game->m_cmpIngred->IsSwingSuccess()) << "before " << speed;
        cook.moveBy({0, 150}, 500);
        cook.moveBy({0, -150}, speed);
        cook.wait(0.2f);
    }
    EXPECT_TRUE(game->m_cmpIngred->IsSwingSuccess());
}
