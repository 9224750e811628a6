/*
 * Plays the ham slicing scene with a fairness run by the shared hand, and with a cook who cuts
 * half way, lets go and finishes the slice later.
 */
#include "game/MG/MG241/MG241_NamaHam.hpp"
#include "tests/game/MG/MG241_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG241_NamaHam";

TEST(HamSlicing, isFair) { expectFairGame(SCENE, 0, sliceHam); }

TEST(HamSlicing, theKnifeNeverGoesBackAndWaitsWhereItWasLeft)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG241_NamaHam>();
    cook.touch(Spot::inWorld(game->GetKnife()->worldPosition()));
    cook.moveBy({-102, 0});
    cook.wait(1);
    const float half = game->GetCut();
    EXPECT_NEAR(half, 0.5f, 0.05f);
    // The way back is nearly as long as the way there, yet the cut must stay at the value kept in
    // half.
    cook.moveBy({100, 0});
    cook.lift();
    cook.wait(0.3f);
    EXPECT_FLOAT_EQ(game->GetCut(), half);
    cook.stroke(Spot::inWorld(game->GetKnife()->worldPosition()), 180, 150);
    cook.waitFor(
        "the slice", [&] { return !game->isWaitingForPlayer(); }, 1);
}
