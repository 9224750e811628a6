#include "tests/game/MG/MG202_Hand.hpp"

namespace {

constexpr const char* SCENE = "MG202_TearLeaf";
constexpr int         PIZZA = 0, PAELLA = 1, CHOCOLATES = 2;

}

TEST(LayingInOrder, isFair) { expectFairGame(SCENE, PIZZA, pullNext); }

TEST(LayingInOrder, afterAWrongPieceTheTrayBeginsAgain)
{
    Cook       cook(SCENE, PIZZA);
    const auto game    = cook.game<MG202_TearLeaf>();
    const auto isTurn  = [&] { return bool(game->GetNext()); };
    const auto isWrong = [&](const Ref<Object>& place) { return place != game->GetNext() && !place->children().empty(); };
    const auto onTray  = [&] { return std::ranges::count_if(game->GetPlaces(), [](auto& place) { return !place->children().empty(); }); };
    cook.waitForPlay();
    cook.strip("mishap");

    cook.waitFor("the numbers", isTurn);
    pullNext(cook);
    cook.waitFor("the next piece", isTurn);
    const Ref<Object> wrong = *std::ranges::find_if(game->GetPlaces(), isWrong);
    cook.stroke(wrong, 90, 50);
    cook.wait(0.5f);
    EXPECT_EQ(onTray(), 4) << "let go early, it costs nothing";

    cook.swipe(wrong, 90);
    cook.frames(2);
    cook.waitFor("new numbers", isTurn);
    EXPECT_EQ(onTray(), 5);
    EXPECT_EQ(game->GetFoodNo(), 0);
}

TEST(LayingInOrder, aFingerMayGoFromPieceToPieceWithoutBeingLifted)
{
    Cook       cook(SCENE, PIZZA);
    const auto game   = cook.game<MG202_TearLeaf>();
    const auto isTurn = [&] { return bool(game->GetNext()); };
    cook.waitForPlay();
    cook.waitFor("the numbers", isTurn);
    cook.touch("tray");
    for (int piece = 0; piece < 5; ++piece) {
        cook.waitFor("the next piece", isTurn);
        cook.moveTo(game->GetNext());
        cook.moveBy({0, 170});
        cook.frames(2);
    }
    EXPECT_EQ(game->GetFoodNo(), 1);
}

TEST(LayingInOrder, theOtherDishesCanBeLaidOnHard)
{
    for (const int variant : {PAELLA, CHOCOLATES}) expectSureHandExcels(SCENE, variant, pullNext);
}
