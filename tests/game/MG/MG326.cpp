/*
 * Winds dough round the cone with strokes, and checks how long a stroke must be to count and what
 * is lost by waiting.
 */
#include "game/MG/MG326/MG326_Main.hpp"
#include "tests/game/MG/MG326_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG326_RollInStick";

TEST(DoughWinding, isFair) { expectFairGame(SCENE, 0, windDough); }

TEST(DoughWinding, onlyWholeStrokesCount)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game  = cook.game<MG326_Main>();
    const auto after = [&](float length) {
        for (int count = 0; count < 4; ++count) cook.stroke(Spot(game->cone()) + vec2(150, 40), 180, length, 1000);
        cook.wait(0.5f);
        // Turns the wound share into a number of strokes: four of length 60 must stay below 1, and
        // four of 100 must round to 4.
        return game->wound() * float(game->c_iNum_RollCntMax);
    };
    EXPECT_LT(after(60), 1);
    EXPECT_EQ(std::lround(after(100)), 4);
}

TEST(DoughWinding, whoDawdlesLosesTheRope)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG326_Main>();
    windDough(cook);
    cook.wait(1);
    EXPECT_GT(game->wound(), 0.05f);
    cook.strip("mishap", 0.1f);
    const auto rope = findObject("wound(Clone)");
    const vec3 rest = rope->position;
    // The first move away from its place of rest is taken as the warning.
    cook.waitFor(
        "a warning", [&] { return rope->position != rest; }, 2);
    cook.wait(5);
    EXPECT_EQ(game->wound(), 0);
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
}
