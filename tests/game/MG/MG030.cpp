/*
 * Grills skewers over coals and checks the heat levels of both, what counts when a skewer is swept
 * off, and how play begins and ends. GrillCook starts the scene and works on slots: roast adds
 * heat directly instead of waiting for it, and sweepOff makes the player's swipe. Coals and
 * skewers each have a heat counter of their own, from which their level follows.
 */
#include "game/Common/tool/tool_uchiwa_00.hpp"
#include "game/MG/MG030/MG030_Grill.hpp"
#include "game/MG/MG030/MG030_IngredBase.hpp"
#include "game/MG/MG030/MG030_Main.hpp"
#include "game/core/ktSysDef.hpp"
#include "tests/game/MG/MG030_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG030_CharcoalMaker";
constexpr float       RAW = 1000, DONE = 8000, BURNT = 20000;    // heat that a skewer has got

struct GrillCook : Cook {
    GrillCook() : Cook(SCENE) { waitForPlay(); }

    Ref<MG030_IngredBase> skewer(int slot) const { return game<MG030_Main>()->GetIngred(slot); }
    void                  roast(int slot, float heat)
    {
        skewer(slot)->AddHeatCounter(heat / ktSysDef::ktCOUNT_UP());
        // A few frames for the new heat to take effect before the caller reads the level.
        frames(6);
    }
    void sweepOff(int slot) { swipe(skewer(slot), 90); }
};

}

TEST(CharcoalGrill, isFair) { expectFairGame(SCENE, 0, grillSkewers); }

TEST(CharcoalGrill, fanningHeatsTheCoalsAndTheyCoolByThemselves)
{
    GrillCook  cook;
    const auto game  = cook.game<MG030_Main>();
    const auto grill = game->GetGrill();

    constexpr struct {
        float heat;
        int   level;
    } cases[] = {{149, 0}, {150, 1}, {300, 2}, {450, 3}, {9999, 3}};
    for (const auto& c : cases) {
        // Adds just the difference, so the counter lands on the wanted heat: from 149 to 150 it
        // adds 1, which is enough for level 1.
        grill->AddHeatCounter(0, c.heat - grill->GetHeatCounter(0));
        EXPECT_EQ(grill->GetHeatLevel(0), c.level) << c.heat;
    }
    // The last case asked for 9999, but the counter stops at its maximum.
    EXPECT_EQ(grill->GetHeatCounter(0), MG030_Grill::c_fNum_HeatMax);
    // From the maximum, a little over five seconds without fanning cost one level.
    cook.wait(5.2f);
    EXPECT_EQ(grill->GetHeatLevel(0), 2);

    cook.hold(game->GetUchiwa(1), 2);
    EXPECT_EQ(grill->GetHeatLevel(1), 3) << "a finger that stays goes on fanning";
    // The neighbour stays cold, so the fan heats the coals of its own slot.
    EXPECT_EQ(grill->GetHeatLevel(2), 0);
}

TEST(CharcoalGrill, aSwipeInTheCountdownTakesNothingOff)
{
    Cook cook(SCENE);
    // The game or the skewer may not exist yet while the scene starts. Slots count from 0, so 3 is
    // the fourth.
    cook.waitFor("four skewers", [&] {
        const auto game = cook.game<MG030_Main>();
        return game && game->GetIngred(3) && game->GetIngred(3)->IsWait();
    });
    const auto skewer = cook.game<MG030_Main>()->GetIngred(3);
    cook.swipe(skewer, 90);
    // The test means something only if the swipe fell before play began, so it stops here
    // otherwise.
    ASSERT_FALSE(MG_Main::isPlaying());
    cook.waitForPlay();
    cook.frames(2);
    EXPECT_TRUE(skewer->IsWait());
}

TEST(CharcoalGrill, onlyWhatIsTakenWhenItIsDoneCounts)
{
    constexpr struct {
        const char* skewer;
        float       heat;
        // The marks are the total so far: the raw skewer adds none, the done one makes it 1 and
        // the burnt one leaves it at 1.
        int         level, marks;
    } cases[] = {{"raw", RAW, 1, 0}, {"done", DONE, 3, 1}, {"burnt", BURNT, 4, 1}};

    GrillCook cook;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.skewer);
        const auto skewer = cook.skewer(2);
        cook.roast(2, c.heat);
        EXPECT_EQ(skewer->GetHeatLevel(), c.level);

        cook.sweepOff(2);
        EXPECT_EQ(MG_Count::getMgCntNow(), c.marks);
        // The old reference must become empty first, or the skewer just swept off could be taken
        // for the fresh one.
        cook.waitFor("a fresh skewer", [&] { return !skewer && cook.skewer(2) && cook.skewer(2)->IsWait(); });
    }
}

TEST(CharcoalGrill, aSkewerThatIsBeingShownOutlastsTheTime)
{
    GrillCook cook;
    cook.roast(0, DONE);
    cook.sweepOff(0);
    MoveClock::EndClock();
    cook.wait(1);
    // The time is up, but the game waits until the skewer has been shown.
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(1), MINIGAMESCORE::BAD_ZERO) << "one of ten";
}
