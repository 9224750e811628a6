#include "game/MG/MG054/MG054_DieDrawing.hpp"
#include "game/MG/MG054/MG054_DieDrawing_Data.hpp"
#include "tests/game/MG/MG054_Hand.hpp"
#include "tests/player/Cook.hpp"

static constexpr const char* SCENE = "MG054_DieDrawing";

class CuttingShapes : public testing::TestWithParam<int> {};

TEST_P(CuttingShapes, isFair) { expectFairGame(SCENE, GetParam(), cutShapes); }

INSTANTIATE_TEST_SUITE_P(Doughs, CuttingShapes, testing::Values(0, 1));

// Pixels from the sheet's middle. A piece that comes out is waggled free.
static void cut(Cook& cook, float x)
{
    const auto game = cook.game<MG054_DieDrawing>();
    cook.tap(Spot(game->data()->p_BaseData) + vec2(x, 0));
    cook.waitFor("the cut", [&] { return !game->isWaitingForPlayer(); });
    cook.waitFor("what comes of it", [&] { return game->isWaitingForPlayer(); });
    while (game->isShaking()) cutShapes(cook);
    cook.waitFor("the sheet", [&] { return game->isWaitingForPlayer(); });
}

TEST(CuttingShapes_Dough, aCutIntoAHoleGivesNoPieceAndAFullSheetIsRolledOutAgain)
{
    Cook cook(SCENE);
    cook.strip("mishap");
    cook.waitForPlay();
    cut(cook, -190);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
    cut(cook, -125);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1) << "a moon";

    for (const float x : {30.f, 190.f}) cut(cook, x);
    EXPECT_EQ(MG_Count::getMgCntNow(), 3);

    const auto game  = cook.game<MG054_DieDrawing>();
    const vec3 sheet = game->data()->p_BaseData->position;
    for (const auto& mark : game->data()->p_Marks) EXPECT_TRUE(game->isFree(sheet + vec3(mark->position.x, 0, mark->position.z)));

    game->DIE_DRAWING_HOLE_MAX = 5;
    while (MG_Count::getMgCntNow() < 4) cutShapes(cook);
    cook.waitForGrade(3);
}

TEST(CuttingShapes_Dough, aCutterThatFindsNoRoomByItselfMayMeetTheBorderAndSoManyHolesAreTheEnd)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game            = cook.game<MG054_DieDrawing>();
    game->SLIDE_LEN            = {0, 0, 0};
    game->DIE_DRAWING_HOLE_MAX = 2;
    cut(cook, -278);
    EXPECT_EQ(MG_Count::getMgCntNow(), 0);

    cook.tap(game->data()->p_BaseData);
    cook.waitFor("the cutter", [&] { return game->isShaking(); });
    cutShapes(cook);
    cook.waitForGrade(3);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
}

TEST(CuttingShapes_Dough, wagglesMayHaveToBeFast)
{
    constexpr float SLOW = 300;

    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game     = cook.game<MG054_DieDrawing>();
    game->DIE_SHAKE_SPD = 10;
    cook.tap(game->data()->p_BaseData);
    cook.waitFor("the cutter", [&] { return game->isShaking(); });

    const Spot cutter = game->data()->p_ItemData;
    cook.touch(cutter);
    for (const float way : {60.f, -60.f, 60.f, -60.f, 60.f, -60.f}) cook.moveTo(cutter + vec2(way, 0), SLOW);
    cook.lift();
    EXPECT_TRUE(game->isShaking());
    cutShapes(cook);
    EXPECT_FALSE(game->isShaking());
}
