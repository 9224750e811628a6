#include "tests/game/MG/MG017_Hand.hpp"

namespace {

constexpr const char* SCENE      = "MG017_DivideCut";
constexpr int         VEGETABLES = 0, FRUIT = 1;

}

TEST(ChoppingInTime, isFair) { expectFairGame(SCENE, VEGETABLES, chopInTime); }

TEST(ChoppingInTime, fruitCanBeChoppedOnHard) { expectSureHandExcels(SCENE, FRUIT, chopInTime); }

TEST(ChoppingInTime, aKnifeThatStaysDownSendsTheNextFoodBackIntoTheBowl)
{
    Cook cook(SCENE, VEGETABLES);
    cook.waitForPlay();
    cook.strip("mishap");
    const auto game    = cook.game<MG017_DivideCut>();
    const auto waiting = [game] { return game->food() && game->food()->CheckWait(); };

    cook.waitFor("a food", waiting);
    cook.touch(game->p_ItemObj->object->need("touch"));
    cook.moveBy({0, -300});
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
    EXPECT_FALSE(cook.waitUpTo(4, waiting));
    EXPECT_EQ(MG_Count::getMgCntNow(), 1) << "what bumps into the blade is not cut";

    cook.moveBy({0, 100});
    EXPECT_GT(game->knifeHeight(), game->P_Y_HOUCHOU_BOTTOM + 2) << "it follows as soon as the finger turns round";
    cook.moveBy({0, 200});
    cook.waitFor("the food to come again", waiting);
    cook.moveBy({0, -300});
    EXPECT_EQ(MG_Count::getMgCntNow(), 2);
}
