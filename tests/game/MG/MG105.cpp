#include "game/MG/MG105/MG105_Whip.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG105_Whip";
constexpr int         ROSES = 2, LAST = 6;

void waitForBag(Cook& cook)
{
    cook.waitFor("the bag to wait", [] { return isArrowShown("Yaji04_3D(Clone)"); });
}

}

TEST(Piping, isFair) { expectFairGame(SCENE, ROSES, followArrow); }

TEST(Piping, everyVariantCanBeWon)
{
    for (int variant = 0; variant <= LAST; ++variant) {
        SCOPED_TRACE(variant);
        expectSureHandExcels(SCENE, variant, followArrow);
    }
}

TEST(Piping, onlyAHoldOfOneToTwoSecondsMakesADollop)
{
    Cook cook(SCENE, ROSES);
    cook.waitForPlay();

    const struct {
        const char* hold;
        int         frames, dollops;
    } holds[] = {{"a tap", 3, 0}, {"a second", 60, 0}, {"a little more", 62, 1}, {"just in time", 118, 2}, {"too long", 180, 2}};

    for (const auto& c : holds) {
        waitForBag(cook);
        cook.hold("bag(Clone)", float(c.frames) / 60);
        cook.wait(0.1f);
        EXPECT_EQ(MG_Count::getMgCntMaru(), c.dollops) << c.hold;
    }
}

TEST(Piping, theEndOfTheTimeLetsGoOfTheBagAndTheDollopStillCounts)
{
    Cook cook(SCENE, ROSES);
    cook.waitForPlay();
    waitForBag(cook);
    cook.touch("bag(Clone)");
    cook.wait(1.3f);
    MoveClock::EndClock();
    cook.waitForGrade(2);
    EXPECT_EQ(MG_Count::getMgCntMaru(), 1);
}

TEST(Piping, aFingerThatComesDownWhileTheBagIsOnItsWayMaySqueezeItThere)
{
    Cook cook(SCENE, ROSES);
    cook.waitForPlay();
    const auto game = cook.game<MG105_Whip>();
    int        done = 0;
    for (const bool may : {true, false}) {
        game->p_EarlyTouchFlag = may;
        waitForBag(cook);
        cook.hold("bag(Clone)", 1.3f);
        cook.touch("bag(Clone)");
        waitForBag(cook);
        cook.moveTo("bag(Clone)");
        cook.wait(1.3f);
        cook.lift();
        cook.wait(0.1f);
        EXPECT_EQ(MG_Count::getMgCntMaru(), done += may ? 2 : 1) << may;
    }
}

TEST(Piping, theTrayMayBeTheKitchensFoodOrHopIn)
{
    addContent("MG/105/MG105_00", "like: MG/105/MG105_01\nMG105_Whip_Data: {p_StartItemBaseFlag: yes}");
    addContent("MG/105/MG105_02", "like: MG/105/MG105_01\nMG105_Whip_Data: {p_StartBaseAnimFlag: yes}");
    for (const int variant : {0, 2}) expectSureHandExcels(SCENE, variant, followArrow);
}
