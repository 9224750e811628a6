/*
 * Tests the crab meat game, in which a leg is bent and its meat drawn out, and shows what bending
 * too fast does.
 */
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/MG511/MG511_00.hpp"
#include "game/MG/MG511/MG511_Crab.hpp"
#include "tests/game/MG/MG511_Hand.hpp"
#include "tests/player/Cook.hpp"

TEST(CrabMeat, isFair) { expectFairGame("MG511_Crab", 1, crackLeg); }

TEST(CrabMeat, aWildBendCrushesTheLeg)
{
    constexpr float WILD = 6000;

    Cook cook("MG511_Crab", 1);
    cook.strip("crushed");
    cook.waitForPlay();
    cook.wait(0.5f);
    cook.touch(findComponent<MG_Grip>());
    cook.moveBy({0, 90}, WILD);
    cook.moveBy({0, -180}, WILD);
    cook.lift();
    cook.frames(2);
    EXPECT_TRUE(cook.game<MG511_Crab>()->isCrushed());
    EXPECT_EQ(MG_Count::getMgCntNow(), 0) << "its meat is still in it";

    // A crushed leg still has to be finished. The two gestures bring its mark, which raises
    // getMgCntNow to 1 but leaves getMgCntMaru at 0.
    crackLeg(cook);
    crackLeg(cook);
    cook.waitFor("the mark", [] { return MG_Count::getMgCntNow() == 1; });
    EXPECT_EQ(MG_Count::getMgCntMaru(), 0);
    cook.wait(2);
    EXPECT_FALSE(cook.game<MG511_Crab>()->isCrushed()) << "the next one has come";
}
