#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG131/MG131_Main.hpp"
#include "tests/game/MG/MG131_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG131_ShakeShaker";

TEST(ShakingBag, isFair) { expectFairGame(SCENE, 0, shakeBag); }

TEST(ShakingBag, countsTurnsOfTheFinger)
{
    const struct {
        const char* name;
        List<vec2>  strokes;
        int         shakes;
    } cases[] = {
        {"up and down", {{0, -100}, {0, 100}, {0, -100}}, 3},
        {"aside too", {{100, 0}, {-100, 0}, {0, 100}}, 3},
        {"one stroke that bends", {{80, 0}, {60, 60}, {0, 80}}, 1},
        {"a twitch", {{0, 10}, {0, -10}}, 0},
    };
    for (const auto& [name, strokes, shakes] : cases) {
        Cook cook(SCENE);
        cook.waitForPlay();
        cook.touch(cook.game<MG131_Main>()->GetBag());
        for (const vec2 stroke : strokes) cook.moveBy(stroke, 500);
        cook.frames(2);
        EXPECT_EQ(MG_Meter::getNormaBar_Target(), shakes) << name;
    }
}

TEST(ShakingBag, fliesOutOfAWildHandAndKeepsItsFlour)
{
    Cook cook(SCENE);
    cook.strip("mishap", 0.25f);
    cook.waitForPlay();
    const auto game = cook.game<MG131_Main>();
    shakeBag(cook);
    cook.touch(game->GetBag());
    for (int i = 0; i < 8 && game->isWaitingForPlayer(); ++i) cook.moveBy({0, i % 2 ? 150 : -150}, 3000);
    cook.lift();
    EXPECT_FALSE(game->isWaitingForPlayer());
    const int shakes = MG_Meter::getNormaBar_Target();
    EXPECT_GT(shakes, 15);
    cook.waitFor(
        "the bag", [&] { return game->isWaitingForPlayer(); }, 3);
    shakeBag(cook);
    EXPECT_GT(MG_Meter::getNormaBar_Target(), shakes);
}
