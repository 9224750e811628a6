/*
 * Peels foods with strokes placed relative to the food in the hand, and checks which strokes take
 * off a strip and how the strips are graded. The spots come from foodInHand, which is empty while
 * one food is exchanged for the next, so a test first waits for play or for the new food. The
 * strip count belongs to the food and grows from stroke to stroke.
 */
#include "game/MG/MG026/MG026_Peeler.hpp"
#include "tests/game/MG/MG026_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE  = "MG026_Peeler";
constexpr int         POTATO = 0, POTATO_AND_CARROT = 1, KIWI = 2;

// Works towards a total fixed at the start, count times PEEL_MAX above what is already off. A
// stroke that takes nothing is made good by a later round, and the check before each stroke keeps
// it from peeling more than was asked.
void peelFaces(Cook& cook, int count)
{
    const auto food = foodInHand();
    for (const int wanted = food->Get_PeelNum() + count * scr026_Food::PEEL_MAX; food->Get_PeelNum() < wanted;)
        for (const float beside : {0.f, 0.5f, -0.5f})
            if (food->Get_PeelNum() < wanted) strokeDown(cook, beside);
}

}

TEST(Peeling, isFair) { expectFairGame(SCENE, POTATO, peelFood); }

TEST(Peeling, twoFoodsIsFair) { expectFairGame(SCENE, POTATO_AND_CARROT, peelFood); }

TEST(Peeling, aKiwiIsFair) { expectFairGame(SCENE, KIWI, peelFood); }

TEST(Peeling, aStripComesOffFromTheTopDown)
{
    Cook cook(SCENE, POTATO);
    cook.waitForPlay();
    const struct {
        const char* stroke;
        vec2        from, to;    // beside, down
        // The total after the stroke, so the order of the rows matters. The stroke to 0.5 leaves a
        // strip half off: starting at 0.7 is then too far below its end, but starting at 0.4
        // crosses it and finishes the strip. The same kind of start failed in the first row, when
        // the strip was still whole.
        int         peeled;
    } cases[] = {
        {"begun in the middle", {0, 0.3f}, {0, 1}, 0},
        {"upwards", {0, 1}, {0, -0.1f}, 0},
        {"half of the way", {0, -0.1f}, {0, 0.5f}, 0},
        {"from far below its end", {0, 0.7f}, {0, 1}, 0},
        {"on the left", {0.5f, -0.1f}, {0.5f, 1}, 1},
        {"across its end", {0, 0.4f}, {0, 1}, 2},
        {"where nothing is left", {0, 0.3f}, {0, 1}, 2},
        {"far beside", {1.6f, -0.1f}, {1.6f, 1}, 2},
        {"slanting on the right", {-0.5f, -0.1f}, {0.3f, 1}, 3},
        {"on the left again", {0.6f, -0.1f}, {0.6f, 1}, 4},
        {"beside the last one", {0.3f, -0.1f}, {0.3f, 1}, 5},
    };
    for (const auto& c : cases) {
        cook.drag(spotOnPeel(c.from.x, c.from.y), spotOnPeel(c.to.x, c.to.y));
        cook.frames(2);
        EXPECT_EQ(foodInHand()->Get_PeelNum(), c.peeled) << c.stroke;
    }
}

TEST(Peeling, aTemplateCanAskForStrokesWithinABand)
{
    Cook cook(SCENE, POTATO);
    cook.waitForPlay();
    // Takes away the tolerance. A start at 0.1 is now too low, and a stroke that drifts to 0.6
    // beside is refused, though a slanting one passed with the template's own values.
    foodInHand()->PEEL_BESIDE = foodInHand()->PEEL_BELOW = 0;
    const struct {
        const char* stroke;
        vec2        from, to;    // beside, down
        int         peeled;
    } cases[] = {
        {"begun below the end", {0, 0.1f}, {0, 1}, 0},
        {"out of the middle band", {0, -0.1f}, {0.6f, 1}, 0},
        {"down the middle", {0, -0.1f}, {0, 1}, 1},
    };
    for (const auto& c : cases) {
        cook.drag(spotOnPeel(c.from.x, c.from.y), spotOnPeel(c.to.x, c.to.y));
        cook.frames(2);
        EXPECT_EQ(foodInHand()->Get_PeelNum(), c.peeled) << c.stroke;
    }
}

TEST(Peeling, theEndOfTheTimeWaitsForTheTurnAndHalfTheStripsAreNormal)
{
    Cook cook(SCENE, POTATO);
    cook.waitForPlay();
    peelFaces(cook, 2);
    MoveClock::EndClock();
    cook.frames(3);
    // The clock has ended, but the food is still turning after its second face.
    EXPECT_FALSE(cook.isOver());
    EXPECT_EQ(cook.waitForGrade(1), MINIGAMESCORE::NORMAL);
}

TEST(Peeling, oneFoodOfTwoIsTooLittle)
{
    Cook cook(SCENE, POTATO_AND_CARROT);
    cook.waitForPlay();
    const auto potato = foodInHand();
    peelFaces(cook, 4);
    // The hand is empty during the exchange, and an empty reference also differs from the potato,
    // so without the first check the wait would end too soon.
    cook.waitFor("the carrot", [&] { return foodInHand() && foodInHand() != potato; });
    EXPECT_TRUE(potato->object->shown()) << "it watches";

    MoveClock::EndClock();
    EXPECT_EQ(cook.waitForGrade(3), MINIGAMESCORE::BAD);
}
