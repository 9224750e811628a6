/*
 * Tests the dumpling frying game by playing its scene with a simulated finger. Most cases start
 * from FryCook, which plays on until the game wishes for LIFT, so they take over with the lid
 * still on. From there they differ in when the lid is lifted, in the rank or in the scene. The
 * last case uses a plain Cook, since it has to stop at earlier wishes as well.
 */
#include "engine/content/Content.hpp"
#include "game/MG/MG337/MG337_BurnGyouza.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG337_Hand.hpp"
#include "tests/player/Arrows.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG337_BurnGyouza";

// The lid is on.
struct FryCook : Cook {
    // The loop ends as soon as LIFT is wished for, before fryDumplings gets to wait and lift, so
    // the constructor returns with that last gesture still to be made.
    explicit FryCook(MG_RANK_DEF rank = MG_RANK_DEF::NORMAL, const char* scene = SCENE) : Cook(scene, 0, rank)
    {
        waitForPlay();
        while (fryer()->GetWish() != MG337_BurnGyouza::Wish::LIFT) fryDumplings(*this);
    }

    Ref<MG337_BurnGyouza> fryer() const { return game<MG337_BurnGyouza>(); }
};

}

TEST(MG337_BurnGyouza, isFair) { expectFairGame(SCENE, 0, fryDumplings); }

TEST(MG337_BurnGyouza, whoLiftsTheLidTooEarlyOnlyLosesTime)
{
    FryCook cook;
    cook.strip("early");
    cook.wait(2);
    // Angle 90 is up. The lid comes off before the dumplings are done, so the wish turns to
    // NOTHING for a while, and play can still reach GOOD afterwards.
    cook.swipe(cook.fryer()->GetSpot(), 90);
    cook.wait(0.5f);
    EXPECT_EQ(cook.fryer()->GetWish(), MG337_BurnGyouza::Wish::NOTHING);
    EXPECT_EQ(cook.play(fryDumplings), GOOD);
}

TEST(MG337_BurnGyouza, anArrowCanLeadTheLidUpFromTheStart)
{
    // The copy takes over the same game and overrides only GUIDE_START_CNT, so a difference in the
    // arrows comes from that value.
    addContent("scenes/Guided", "Frame: {like: MG/common/frame}\n"
                                "Game: {like: MG/337/MG337_BurnGyouza, Stage: {Game: {MG337_BurnGyouza: {GUIDE_START_CNT: 0}}}}");
    for (const auto& [scene, atStart] : {std::pair{SCENE, false}, {"Guided", true}}) {
        FryCook cook(MG_RANK_DEF::NORMAL, scene);
        cook.frames(2);
        EXPECT_EQ(isArrowShown("lid arrow"), atStart);
        // Arrow and question mark exclude each other: where atStart is false the question must be
        // shown, where it is true it must not.
        EXPECT_NE(isArrowShown("question"), atStart);
        cook.waitFor("them to be done", [&] { return cook.fryer()->IsDone(); });
        EXPECT_TRUE(isArrowShown("lid arrow"));
        EXPECT_FALSE(isArrowShown("question"));
    }
}

TEST(MG337_BurnGyouza, burnsSoonerOnHigherRanks)
{
    const struct {
        MG_RANK_DEF rank;
        float       seconds;    // from when they are done
    } cases[] = {{MG_RANK_DEF::EASY, 5}, {MG_RANK_DEF::NORMAL, 2}, {MG_RANK_DEF::HARD, 1.2f}};

    for (const auto& c : cases) {
        SCOPED_TRACE(c.seconds);
        FryCook cook(c.rank);
        cook.strip("burnt");
        cook.waitFor("them to be done", [&] { return cook.fryer()->IsDone(); });
        // The two waits straddle the moment of burning: on NORMAL the wish is read about 1.9 and
        // 2.1 seconds after they are done.
        cook.wait(c.seconds - 0.1f);
        EXPECT_EQ(cook.fryer()->GetWish(), MG337_BurnGyouza::Wish::LIFT);
        cook.wait(0.2f);
        EXPECT_EQ(cook.fryer()->GetWish(), MG337_BurnGyouza::Wish::NOTHING);
        EXPECT_EQ(cook.waitForGrade(5), BAD_ZERO);
        EXPECT_EQ(zefaGameInfo::GET_MG_ENDCOND(), MINIGAME_ENDCOND_DEF::KOGE);
    }
}

TEST(MG337_BurnGyouza, whenTheTimeIsOverItCountsHowFarOneCame)
{
    using enum MG337_BurnGyouza::Wish;

    const struct {
        MG337_BurnGyouza::Wish next;
        MINIGAMESCORE          grade;
    } cases[] = {{TAP, BAD_ZERO}, {POUR, BAD}, {COVER, NORMAL}, {LIFT, NORMAL}};

    for (const auto& c : cases) {
        SCOPED_TRACE(int(c.next));
        Cook cook(SCENE);
        cook.waitForPlay();
        while (cook.game<MG337_BurnGyouza>()->GetWish() != c.next) fryDumplings(cook);
        // Ends the time right at the wanted wish, so the grade rests on the steps already made:
        // the case POUR stops before the pouring and expects BAD.
        MoveClock::EndClock();
        EXPECT_EQ(cook.waitForGrade(3), c.grade);
    }
}
