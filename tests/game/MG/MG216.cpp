/*
 * Checks the oven game beyond fair play: the paddle takes strokes as the pizza does, an early
 * fetch starts the baking anew, and a forgotten pizza burns without counting. A stroke down sets
 * the pizza in, and a stroke up fetches it.
 */
#include "game/MG/MG216/MG216_Main.hpp"
#include "tests/game/MG/MG216_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG216_PutInKama";

TEST(StoneOven, isFair) { expectFairGame(SCENE, 0, bakePizza); }

TEST(StoneOven, obeysThePaddleToo)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game   = cook.game<MG216_Main>();
    const auto pizza  = game->GetIngred();
    // Read once, so both strokes aim at the spot where the paddle was at the start.
    const vec3 paddle = game->m_objTool_Paddle->worldPosition();
    cook.wait(2);
    cook.stroke(Spot::inWorld(paddle), 270, 120);    // its handle lies there by now
    EXPECT_FALSE(game->IsMoving());

    cook.waitFor("it to bake", [&] { return pizza->IsDone(); });
    cook.stroke(Spot::inWorld(paddle), 90, 120);
    cook.waitFor(
        "its tick", [] { return MG_Count::getMgCntNow() == 1; }, 3);
}

TEST(StoneOven, bakesAnewWhatIsFetchedTooEarlyAndBurnsWhatIsForgotten)
{
    Cook cook(SCENE, 0);
    cook.strip("forgotten", 0.4f);
    cook.waitForPlay();
    const auto game   = cook.game<MG216_Main>();
    const auto pizza  = game->GetIngred();
    const auto stroke = [&](float y) {
        cook.touch(pizza);
        cook.moveBy({0, y});
        cook.lift();
        // Without this wait the next stroke could come while the paddle is still away and the game
        // takes no input.
        cook.waitFor("the paddle to be back", [&] { return game->isWaitingForPlayer(); });
    };
    cook.wait(1);
    stroke(-130);
    stroke(130);
    EXPECT_EQ(game->GetIngred(), pizza);
    EXPECT_TRUE(pizza->IsRaw());
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);

    cook.waitFor("it to burn", [&] { return pizza->IsScorched(); });
    cook.waitFor("the next one", [&] { return game->IsMoving(); });
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);
}
