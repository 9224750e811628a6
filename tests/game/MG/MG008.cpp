#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG008/MG008_Suriorosu.hpp"
#include "tests/game/MG/MG008_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG008_Suriorosu";
constexpr int         BREAD = 0, RADISH = 1;
constexpr float       WILD = 7000;    // pixels a second

int gauge() { return MG_Meter::getNormaBar_Target(); }

void rubUntilItFlies(Cook& cook)
{
    for (int tries = 0; tries < 4 && !findComponent<task_ModelRecovery>() && !isTopRaised(); ++tries) rubToAndFro(cook, 30, WILD);
    ASSERT_TRUE(findComponent<task_ModelRecovery>());
}

}

TEST(GratingAndKnocking, isFair) { expectFairGame(SCENE, BREAD, grateAndKnock); }

TEST(GratingAndKnocking, radishIsFair) { expectFairGame(SCENE, RADISH, grateAndKnock); }

TEST(GratingAndKnocking, onePassIsNineTenthsGratingAndOneTenthKnocks)
{
    Cook cook(SCENE, BREAD);
    cook.waitForPlay();
    while (!isTopRaised()) rubToAndFro(cook, 3);
    cook.wait(0.5f);
    EXPECT_EQ(gauge(), 900);

    cook.swipe(placeOnGrater(), 90);
    cook.wait(0.5f);
    EXPECT_TRUE(isTopRaised()) << "a stroke upwards is no knock";

    for (const int after : {900, 1000}) {
        cook.swipe(placeOnGrater(), 270);
        cook.wait(0.5f);
        EXPECT_EQ(gauge(), after);
    }
    EXPECT_FALSE(isTopRaised());
}

TEST(GratingAndKnocking, hasteSendsTheFoodFlyingAndKeepsWhatIsGrated)
{
    Cook cook(SCENE, BREAD);
    cook.waitForPlay();
    cook.strip("mishap", 0.25f);
    rubUntilItFlies(cook);
    const int grated = gauge();
    EXPECT_GT(grated, 0);

    bringBack(cook);
    cook.waitFor("the food on the grater", [] { return !findComponent<task_ModelRecovery>(); });
    EXPECT_EQ(gauge(), grated);
    cook.wait(0.6f);    // until the camera is back
    rubToAndFro(cook, 1);
    EXPECT_GT(gauge(), grated);
}
