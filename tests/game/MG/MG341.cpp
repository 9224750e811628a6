/*
 * Tests the ball flicking game at set swipe speeds, and checks how many balls land in the boat or
 * what the challenge score gains. flickBall makes single flicks of a known speed, while flickBalls
 * plays a game to its end. Both tables are built from the same four speeds, so a change to one of
 * these shifts what several cases expect.
 */
#include "game/MG/MG341/MG341_TakoyakiIn.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/game/MG/MG341_Hand.hpp"
#include "tests/player/GentleHand.hpp"

static constexpr const char* SCENE = "MG341_TakoyakiIn";

// Pixels a second.
static constexpr float TOO_SLOW = 500, PLAIN = 1500, WELL_JUDGED = 6500, TOO_FAST = 9000;

TEST(FillingBoats, isFair) { expectFairGame(SCENE, 0, flickBalls); }
TEST(FillingBoats, isEasyForAGentleHand) { expectGentleHandDoesWell(SCENE, 0, flickBalls); }

TEST(FillingBoats, onlyAWellJudgedFlickReachesTheBoat)
{
    Cook cook(SCENE);
    cook.strip("mishap", 0.4f);
    cook.waitForPlay();
    const auto game = cook.game<MG341_TakoyakiIn>();

    // inBoat is the running total, not the gain: PLAIN brings it to 1, two flicks that are too
    // fast leave it there, and the well judged one makes it 2.
    const struct {
        float speed;
        int   inBoat;
    } flicks[] = {{TOO_FAST, 0}, {TOO_SLOW, 0}, {PLAIN, 1}, {TOO_FAST, 1}, {TOO_FAST, 1}, {WELL_JUDGED, 2}};
    for (const auto& flick : flicks) {
        flickBall(cook, flick.speed);
        cook.wait(1);
        EXPECT_EQ(game->ballsInBoat(), flick.inBoat) << flick.speed;
    }
    EXPECT_EQ(game->column().size(), 3u) << "the belt has moved on twice";
}

TEST(FillingBoats, aChallengeGoesOnAndRewardsWellJudgedFlicks)
{
    constexpr int MOST_FOR_SPEED = 100;

    // points leaves out the bonus for speed. A second well judged flick in a row gives 900 instead
    // of 600, and after a plain or missed one the next is worth 600 again.
    const struct {
        const char* what;
        float       speed;
        int         points;
    } flicks[] = {
        {"the combo begins", WELL_JUDGED, 600}, {"and grows", WELL_JUDGED, 900}, {"a plain one", PLAIN, 300},
        {"has ended it", WELL_JUDGED, 600},     {"too far", TOO_FAST, 0},        {"has ended it too", WELL_JUDGED, 600},
    };
    Cook cook(SCENE, 1, MG_RANK_DEF::HARD, {.before = chooseChallenge});
    cook.strip("challenge", 2);
    cook.waitForPlay();
    const float begun = cook.seconds();
    for (const auto& flick : flicks) {
        // Clamping both readings at 0 keeps a negative score from being counted as part of the
        // gain.
        const int before = std::max(zefaGameInfo::GET_CHALLENGE_SCORE(), 0);
        flickBall(cook, flick.speed);
        cook.wait(0.7f);
        // A gain of 640 on a flick worth 600 would leave 40, which lies within 1 to 100; a miss
        // must leave exactly 0.
        const int forSpeed = std::max(zefaGameInfo::GET_CHALLENGE_SCORE(), 0) - before - flick.points;
        EXPECT_TRUE(flick.points == 0 ? forSpeed == 0 : forSpeed > 0 && forSpeed <= MOST_FOR_SPEED) << flick.what << ": " << forSpeed;
    }
    EXPECT_EQ(cook.play(flickBalls), MINIGAMESCORE::GOOD) << "a first record";
    EXPECT_GT(cook.seconds() - begun, 62) << "the minute, and the time that was won";
}
