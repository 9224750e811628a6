#include "game/MG/MG177/MG177_HandNobasu.hpp"
#include "tests/game/MG/MG177_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG177_HandNobasu";

TEST(DoughPulling, isFair) { expectFairGame(SCENE, 0, pullDough); }

TEST(DoughPulling, onlyWhatRollsBecomesLonger)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG177_HandNobasu>();
    const struct {
        const char* what;
        vec2        way;
        bool        stretches;
    } cases[] = {{"held still", {0, 0}, false}, {"sideways", {100, 0}, false}, {"away", {0, 50}, true}, {"back", {0, -50}, true}};
    for (const auto& c : cases) {
        const float before = game->stretched();
        cook.touch(game->dough());
        cook.moveBy(c.way);
        cook.lift();
        EXPECT_EQ(game->stretched() > before + 1, c.stretches) << c.what;
    }
    cook.touch(game->dough());
    cook.moveBy({0, 200});    // as far as it rolls
    const float before = game->stretched();
    cook.moveBy({0, 60});
    EXPECT_EQ(game->stretched(), before);
}
