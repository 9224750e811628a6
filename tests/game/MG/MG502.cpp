/*
 * Tests the squid cleaning game, mostly by repeating cleanSquid, which makes whatever gesture
 * comes next. The number of calls thus sets how far the squid is: one takes the arms out, two the
 * ink sac as well, and four both fins too. Where speed or the place of the touch matters, a test
 * makes that gesture itself. The grade is read after the gestures have stopped and the time has
 * run out.
 */
#include "game/MG/Common/MG_Grip.hpp"
#include "game/MG/Common/MG_RecoveryWipe.hpp"
#include "game/MG/MG502/MG502_00.hpp"
#include "game/MG/MG502/MG502_Ika.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "tests/game/MG/MG502_Hand.hpp"
#include "tests/player/GentleHand.hpp"
#include "tests/player/OwnProcess.hpp"

constexpr const char* SCENE = "MG502_Ika";

TEST(SquidCleaning, isFair) { expectFairGame(SCENE, 0, cleanSquid); }
TEST(SquidCleaning, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 0, cleanSquid); }

TEST(SquidCleaning, aSlowPullSlipsBackAndAVeryFastOneBurstsTheInkSac)
{
    constexpr float SLOW = 500, FAST = 9000;

    Cook cook(SCENE);
    cook.strip("speeds");
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    const auto squid = cook.game<MG502_Ika>()->squid();
    const auto swipe = [&](int locator, float speed) {
        // Keeps the swipe from falling between two stages, when there is nothing to pull yet.
        cook.waitFor("the next pull", [&] { return bool(findComponent<ktTouchCheck_SpdLine>()); });
        cook.swipe(squid->Locator1[locator], 0, speed);
        cook.wait(0.5f);
    };
    // Kept to show that a slow pull moves the arms, and that they then return to exactly this
    // place.
    const vec3 home = squid->legs->position;
    swipe(0, SLOW);
    EXPECT_NE(squid->legs->position, home);
    cook.waitFor("the arms to slip back", [&] { return squid->legs->position == home; });
    swipe(0, FAST);
    cook.waitFor("the arms to come off", [&] { return !squid->legs->active(); });

    // Locator 1 belongs to the ink sac, whose turn comes after the arms; the slow pull must leave
    // it in place.
    swipe(1, SLOW);
    EXPECT_TRUE(squid->sumibukuro->active());
    swipe(1, FAST);
    EXPECT_FALSE(squid->sumibukuro->active());
    EXPECT_TRUE(findComponent<MG_RecoveryWipe>());
    // Waits for the next grip by itself, so this also shows that the game goes on to the fins
    // after the ink has been wiped.
    cleanSquid(cook);
    cook.waitFor("the first fin to come off", [&] { return !squid->mimi[0]->active(); });
}

TEST(SquidCleaning, theKnifeIsAlsoHeldByItsHandle)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    // Arms and ink sac have to be out before the knife appears.
    for (int pull = 0; pull < 2; ++pull) cleanSquid(cook);

    Ref<MG_Grip> grip;
    cook.waitFor("the knife", [&] { return bool(grip = findComponent<MG_Grip>()); });
    // The finger lands 230 to the right of the grip, on the handle, and moves 100 to the left, as
    // it would in a cut made at the grip itself.
    cook.stroke(Spot(grip) + vec2(230, 10), 180, 100);
    cook.waitFor("the fin to come off", [&] { return !cook.game<MG502_Ika>()->squid()->mimi[0]->active(); });
}

TEST(SquidCleaning, aFinThatIsBeingCutWhenTheTimeEndsIsNotCounted)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    for (int gesture = 0; gesture < 4; ++gesture) cleanSquid(cook);
    // The fourth gesture cuts the second fin, which is not off yet when this second ends. So the
    // grade is BAD, while the same four gestures with the full time give NORMAL in the table
    // below.
    TimeSystem::setLimit(1);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD);
}

TEST(SquidCleaning, theGradeTellsHowFarOneCame)
{
    struct {
        const char*   reached;
        int           gestures;
        MINIGAMESCORE grade;
    } cases[] = {
        {"nothing", 0, MINIGAMESCORE::BAD_ZERO},
        {"the arms are out", 1, MINIGAMESCORE::BAD},
        {"both fins are off", 4, MINIGAMESCORE::NORMAL},
        {"all rings but one", 9, MINIGAMESCORE::NORMAL},
    };
    for (const auto& c : cases) {
        // A process for each case keeps the state of one game from reaching the next. The grade
        // comes back as an int, hence the casts.
        const auto grade = inOwnProcess([&c] {
            Cook cook(SCENE);
            cook.waitForPlay();
            for (int gesture = 0; gesture < c.gestures; ++gesture) cleanSquid(cook);
            return int(cook.waitForGrade());
        });
        EXPECT_EQ(grade, int(c.grade)) << c.reached;
    }
}
