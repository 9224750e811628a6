/*
 * Builds burgers by dragging dishes to the shadow. Two variants are played for fairness, and the
 * other tests drop a wrong dish, miss the burger, or hold a food until the grade comes.
 */
#include "game/MG/MG277/MG277_Burger.hpp"
#include "tests/game/MG/MG277_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG277_Burger";

}

TEST(Burger, isFair) { expectFairGame(SCENE, 0, addLayer); }

TEST(Burger, bagelIsFair) { expectFairGame(SCENE, 1, addLayer); }

TEST(Burger, spitsOutWhatIsWrong)
{
    Cook cook(SCENE);
    cook.strip("wrong", 0.2f);
    cook.waitForPlay();
    const auto game   = cook.game<MG277_Burger>();
    const auto dishes = game->GetGameData()->p_IngredData;
    // The last dish must not be the one that GetAnsNo asks for, or this drag would add a layer.
    cook.drag(dishes.back(), game->GetShadow());
    cook.frames(2);
    EXPECT_FALSE(game->isWaitingForPlayer());
    EXPECT_EQ(game->GetSetIngredNum(), 0);
    cook.waitFor(
        "the next touch", [&] { return game->isWaitingForPlayer(); }, 2);

    // The right dish let go 240 away adds nothing, but unlike the wrong one it leaves the game
    // waiting.
    cook.drag(dishes[game->GetAnsNo()], Spot(game->GetShadow()) + vec2(0, -240));
    cook.frames(2);
    EXPECT_TRUE(game->isWaitingForPlayer()) << "let go beside the burger";
    EXPECT_EQ(game->GetSetIngredNum(), 0);

    addLayer(cook);
    EXPECT_EQ(game->GetSetIngredNum(), 1);
}

TEST(Burger, aFoodInTheHandHoldsNoTime)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG277_Burger>();
    cook.touch(game->GetGameData()->p_IngredData[game->GetAnsNo()]);
    // The finger is never lifted, so the grade has to come with the food still held.
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO);
    EXPECT_FALSE(game->GetShadow());
}
