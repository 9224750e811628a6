#include "game/MG/MG010/MG010_MakeShape.hpp"
#include "tests/game/MG/MG010_Hand.hpp"
#include "tests/player/Cook.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG010_MakeShape_Fast";

struct TossCook : Cook {
    TossCook() : Cook(SCENE) { waitForPlay(); }

    Ref<MG010_MakeShape> toss() const { return game<MG010_MakeShape>(); }

    // Tosses it, and taps the hand that is to catch it so many seconds later. What has it then?
    Ref<MG010_Hand> tossAndTap(float later)
    {
        tossPatty(*this);
        wait(later);
        tap(toss()->holder()->p_HandPosData);
        waitFor("a hand to hold it", [&] { return toss()->isHeld(); });
        return toss()->holder();
    }
};

constexpr float TOO_EARLY = 0.15f, JUST_BEFORE = 0.36f;

}

TEST(PattyTossing, isFair) { expectFairGame(SCENE, 0, tossPatty); }

TEST(PattyTossing, aHandThatIsTappedJustBeforeTossesBackAtOnce)
{
    TossCook cook;
    EXPECT_EQ(cook.tossAndTap(JUST_BEFORE), cook.toss()->p_Hand_R);
    EXPECT_EQ(cook.toss()->catches(), 2);
}

TEST(PattyTossing, aClosedHandKnocksThePattyAway)
{
    TossCook cook;
    cook.strip("away");
    tossPatty(cook);
    cook.waitFor("the first catch", [&] { return cook.toss()->isHeld(); });
    EXPECT_EQ(cook.toss()->catches(), 1);
    EXPECT_EQ(cook.tossAndTap(TOO_EARLY), cook.toss()->p_Hand_R);
    EXPECT_EQ(cook.toss()->catches(), 0) << "it is a lump again";
}

TEST(PattyTossing, theLastCatchWantsAnOpenHandAndTheEndOfTheTimeWaitsForIt)
{
    for (const bool isTapped : {false, true}) {
        TossCook cook;
        while (cook.toss()->catches() < cook.toss()->p_ClearCommandNum - 1) {
            tossPatty(cook);
            cook.waitFor("a hand to hold it", [&] { return cook.toss()->isHeld(); });
        }
        tossPatty(cook);
        cook.wait(TOO_EARLY);
        if (isTapped) cook.tap(cook.toss()->holder()->p_HandPosData);
        MoveClock::EndClock();
        cook.frames(5);
        EXPECT_FALSE(cook.isOver());
        cook.waitForGrade(5);
        EXPECT_EQ(MG_Count::getMgCntMaru(), isTapped ? 0 : 1);
    }
}

TEST(PattyTossing, anEmptyHandTossesNothing)
{
    TossCook cook;
    cook.tap(cook.toss()->p_Hand_L->p_HandPosData);
    cook.frames(5);
    EXPECT_TRUE(cook.toss()->isHeld());
    EXPECT_FALSE(cook.toss()->p_Hand_L->Get_HandOpenFlag());
    EXPECT_EQ(cook.toss()->holder(), cook.toss()->p_Hand_R);
}

TEST(PattyTossing, aFurtherTapBeginsTheSwingAnew)
{
    TossCook   cook;
    const auto hand = cook.toss()->p_Hand_L;
    cook.tap(hand->p_HandPosData);
    cook.wait(0.45f);
    EXPECT_FALSE(hand->Get_ReThrowOKFlag()) << "it comes back";
    cook.tap(hand->p_HandPosData);
    EXPECT_TRUE(hand->Get_ReThrowOKFlag());
}

TEST(PattyTossing, aWholeTossStaysOutUntilTheNextTapOrUntilItsAnimationResetsIt)
{
    TossCook   cook;
    const auto hand      = cook.toss()->p_Hand_L;
    hand->p_HalfAnimFlag = false;
    cook.tap(hand->p_HandPosData);
    cook.wait(1);
    EXPECT_FALSE(hand->Get_HandOpenFlag());
    cook.tap(hand->p_HandPosData);
    cook.wait(1);
    EXPECT_TRUE(hand->Get_HandOpenFlag());

    cook.tap(hand->p_HandPosData);
    cook.wait(1);
    hand->object->add<HandReset>()->Reset();
    cook.frames(2);
    EXPECT_TRUE(hand->Get_HandOpenFlag());
}
