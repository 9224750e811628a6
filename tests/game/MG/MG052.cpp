#include "game/MG/MG052/MG052_Nobasu.hpp"
#include "game/MG/MG052/MG052_Nobasu_Ingred.hpp"
#include "tests/game/MG/MG052_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG052_Nobasu";

class RollingOut : public testing::TestWithParam<int> {};

TEST_P(RollingOut, isFair) { expectFairGame(SCENE, GetParam(), rollDough); }

INSTANTIATE_TEST_SUITE_P(Doughs, RollingOut, testing::Range(0, 4));

TEST(RollingOut_Stroke, countsWhenItTurnsBackAndIsLongEnough)
{
    Cook cook(SCENE);
    cook.strip("strokes");
    cook.waitForPlay();
    const auto game = cook.game<MG052_Nobasu>();

    const Spot middle = game->dough();
    const struct {
        const char* move;
        float       to;
        int         counted;
    } cases[] = {{"half of it", 25, 0}, {"across", 150, 1}, {"farther on", 250, 1},
                 {"back", -150, 2},     {"short", -130, 2}, {"back again", 150, 3}};

    cook.touch(middle);
    for (const auto& c : cases) {
        cook.moveTo(middle + vec2(0, c.to));
        cook.frames(2);
        EXPECT_EQ(game->strokes(), c.counted) << c.move;
    }
}
