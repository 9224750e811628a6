/*
 * Tests the crab leg game, where the knife has to be held down long enough to cut, and reads the
 * marks won so far.
 */
#include "game/Common/tool/tool_hotyo_00.hpp"
#include "tests/game/MG/MG510_Hand.hpp"
#include "tests/player/Cook.hpp"

TEST(CrabLegs, isFair) { expectFairGame("MG510_Crab", 0, pressOnLeg); }

TEST(CrabLegs, whoeverLetsGoTooEarlyBeginsAnew)
{
    Cook cook("MG510_Crab");
    cook.strip("letGo");
    cook.waitForPlay();
    cook.wait(0.5f);
    const auto knife = findComponent<tool_hotyo_00>()->Get_Locater(eTOOL_HOTYO_00_LOCATER::CENTER);
    // Three presses of 0.35 seconds make 1.05 together, more than the 0.6 that is enough below, so
    // the zeros show that presses do not add up.
    for (int press = 0; press < 3; ++press) {
        cook.hold(knife, 0.35f);
        cook.wait(0.5f);
        EXPECT_EQ(MG_Count::getMgCntMaru(), 0);
    }
    cook.hold(knife, 0.6f);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);

    cook.wait(0.5f);
    cook.hold(Spot(knife) + vec2(30, -150), 0.6f);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 2) << "its handle will do";

    cook.touch(knife);
    cook.waitFor("the cut", [&] { return MG_Count::getMgCntMaru() == 3; });
    cook.lift();
    // Follows the last cut without a pause, so it is held a little longer than the 0.6 used above.
    cook.hold(knife, 0.7f);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 4) << "it was still on its way to the next leg";
}
