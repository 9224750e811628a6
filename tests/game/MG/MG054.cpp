#include "game/MG/MG054/MG054_DieDrawing.hpp"
#include "game/MG/MG054/MG054_DieDrawing_Data.hpp"
#include "tests/game/MG/MG054_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG054_DieDrawing";

class CuttingShapes : public testing::TestWithParam<int> {};

TEST_P(CuttingShapes, isFair) { expectFairGame(SCENE, GetParam(), cutShapes); }

INSTANTIATE_TEST_SUITE_P(Doughs, CuttingShapes, testing::Values(0, 1));

TEST(CuttingShapes_Dough, aCutIntoAHoleGivesNoPieceAndAFullSheetIsRolledOutAgain)
{
    Cook cook(SCENE);
    cook.strip("mishap");
    cook.waitForPlay();
    const auto game  = cook.game<MG054_DieDrawing>();
    const auto sheet = game->data()->p_BaseData;
    const auto cut   = [&](float x) {    // pixels from the middle
        cook.tap(Spot(sheet) + vec2(x, 0));
        cook.waitFor("the cut", [&] { return !game->isWaitingForPlayer(); });
        cook.waitFor("what comes of it", [&] { return game->isWaitingForPlayer(); });
        while (game->isShaking()) cutShapes(cook);
        cook.waitFor("the sheet", [&] { return game->isWaitingForPlayer(); });
    };
    cut(-190);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
    cut(-125);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1) << "a moon";

    for (const float x : {30.f, 190.f}) cut(x);
    EXPECT_EQ(MG_Count::getMgCntNow(), 3);
    for (const auto& mark : game->data()->p_Marks) EXPECT_TRUE(game->isFree(sheet->position + vec3(mark->position.x, 0, mark->position.z)));
}
