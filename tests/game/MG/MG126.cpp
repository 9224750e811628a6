#include "engine/movement/Animator.hpp"
#include "game/MG/MG126/MG126_Maku.hpp"
#include "tests/game/MG/MG126_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG126_Maku";

TEST(SpongeRolling, isFair) { expectFairGame(SCENE, 0, rollSponge); }

TEST(SpongeRolling, onlyASmoothSwipeUpwardsMakesARoll)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    cook.strip("mishap");
    const auto game = cook.game<MG126_Maku>();
    const struct {
        const char* swipe;
        float       way, speed;
        int         rolls;
    } cases[] = {{"downwards", 270, 2000, 0}, {"too wild", 90, 16000, 0}, {"smooth", 90, 2000, 1}, {"slow", 90, 500, 2}};
    for (const auto& c : cases) {
        cook.waitFor("a sheet", [&] { return game->isWaitingForPlayer(); });
        cook.swipe(game->sheet(), c.way, c.speed);
        cook.wait(2);
        EXPECT_EQ(game->GetClearNum(), c.rolls) << c.swipe;
    }
}

TEST(SpongeRolling, theEdgeOfEachSheetFollowsTheFinger)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG126_Maku>();
    for (int rolls = 0; rolls < 2; ++rolls) {
        cook.waitFor("a sheet", [&] { return game->isWaitingForPlayer(); });
        const auto rolled = [&] { return game->sheet()->need<Animator>()->now().time; };
        cook.touch(game->sheet());
        EXPECT_NEAR(rolled(), 0, 0.01f) << rolls;
        cook.moveBy({0, 60}, 200);
        EXPECT_GT(rolled(), 0.05f) << rolls;
        cook.lift();
        rollSponge(cook);
    }
}
