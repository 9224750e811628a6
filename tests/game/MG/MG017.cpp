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

TEST(ChoppingInTime, whatBumpsIntoTheBladeMayAlsoBeKnockedAway)
{
    for (const bool isRigid : {true, false}) {
        const auto knockAway = [isRigid] {
            const auto food      = loadTemplate<MG017_DivideCut_Ingred>("MG/017/pepper");
            food->RETURN_FLAG    = false;
            food->USE_RIGID_FLAG = isRigid;
        };
        Cook cook(SCENE, VEGETABLES, MG_RANK_DEF::NORMAL, {.before = knockAway});
        cook.waitForPlay();
        cook.strip(isRigid ? "by physics" : "drawn");
        const auto game = cook.game<MG017_DivideCut>();
        cook.waitFor("a food", [game] { return game->food() && game->food()->CheckWait(); });
        const auto first = game->food();
        cook.touch(game->p_ItemObj->object->need("touch"));
        cook.moveBy({0, -300});
        cook.waitFor("the next food", [&] { return game->food() && game->food() != first; });

        const Ref<MG017_DivideCut_Ingred> food = game->food();
        cook.waitFor("it to bump", [&] { return food->CheckHouchouHit(game->knifeHeight()); });
        cook.wait(0.3f);
        EXPECT_LT(food->object->position.x, -6) << isRigid;
        cook.wait(0.5f);
        EXPECT_FALSE(food) << isRigid;
    }
}
