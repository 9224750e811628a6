/*
 * Checks when turning a ball counts. One early turn only marks the ball, which can still be turned
 * once it is ready, while a second early turn ruins it. Two balls are played and the rest are left
 * alone, which decides the grade.
 */
#include "game/MG/MG207/MG207_MakeTakoyaki.hpp"
#include "game/MG/MG207/MG207_MakeTakoyaki_Ingred.hpp"
#include "tests/game/MG/MG207_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG207_MakeTakoyaki";

TEST(TurningBalls, isFair) { expectFairGame(SCENE, 0, turnBalls); }

TEST(TurningBalls, onceTooEarlyIsForgivenAndTwiceIsNot)
{
    Cook cook(SCENE);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto& balls = cook.game<MG207_MakeTakoyaki>()->balls();
    const auto  hasty = balls[7], spoilt = balls[8];

    // Starts 40 above the middle and goes 80 down, so it ends 40 below without coming back.
    cook.stroke(Spot(spoilt->p_BodyObj) + vec2(0, 40), 270, 80);
    cook.wait(0.5f);
    EXPECT_FALSE(spoilt->p_FirstNGIngredObj->active()) << "over its middle and not back is no turn";

    for (const auto& ball : {hasty, spoilt}) {
        turnBall(cook, ball);
        cook.wait(0.5f);
        EXPECT_TRUE(ball->p_FirstNGIngredObj->active());
    }
    turnBall(cook, spoilt);
    cook.waitFor("it to fall apart", [&] { return spoilt->CheckEnd(); });
    EXPECT_FALSE(spoilt->isTurned());

    cook.waitFor(
        "the hasty one to be ready", [&] { return hasty->isReady(); }, 60);
    turnBall(cook, hasty);
    EXPECT_TRUE(hasty->isTurned());
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO) << "the others have burnt";
}
