#include "game/MG/MG045/MG045_BowlAeru.hpp"
#include "tests/game/MG/MG045_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG045_BowlAeru";

TEST(BowlTossing, isFair) { expectFairGame(SCENE, 0, flickBowl); }

TEST(BowlTossing, onlyAFlickUpwardsTosses)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG045_BowlAeru>();
    const Spot bowl = Spot::inWorld(game->p_CommandObj->worldPosition());
    const struct {
        vec2 way;
        bool tosses;
    } cases[] = {{{150, 0}, false}, {{0, -100}, false}, {{0, 40}, false}, {{20, 130}, true}};
    for (const auto& c : cases) {
        cook.touch(bowl);
        cook.moveBy(c.way);
        cook.frames(2);
        EXPECT_EQ(!game->isWaitingForPlayer(), c.tosses) << c.way.x << ", " << c.way.y;
        cook.lift();
        cook.wait(0.2f);
    }
}

TEST(BowlTossing, oneMayHoldTheBowlByItsSideAndTossAgainWithoutLettingGo)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG045_BowlAeru>();
    cook.touch(Spot::inWorld(game->p_CommandObj->worldPosition()) + vec2(150, 40));
    for (int toss = 1; toss <= 2; ++toss) {
        cook.waitFor("the bowl", [&] { return game->isWaitingForPlayer(); });
        cook.moveBy({0, toss == 1 ? -30 : -130});
        cook.moveBy({0, 130});
        cook.frames(2);
        EXPECT_FALSE(game->isWaitingForPlayer()) << toss;
    }
}
