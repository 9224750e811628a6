#include "game/Common/tool/tool_otama_00_03.hpp"
#include "game/MG/MG136/MG136_Serve.hpp"
#include "game/MG/MG136/MG136_Serve_Ingred.hpp"
#include "tests/game/MG/MG136_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG136_Serve";

}

TEST(CurryServing, isFair) { expectFairGame(SCENE, 0, ladle); }

// Dips the ladle so deep, by its own height, and waits until all is poured and judged.
static void dipTo(Cook& cook, float height)
{
    const auto game  = cook.game<MG136_Serve>();
    const auto ladle = game->GetOtama();
    cook.waitFor("the ladle", [&] { return game->IsReady(); });
    cook.touch(ladle);
    while (ladle->object->position.y > height) cook.moveBy({0, -4}, 400);
    cook.lift();
    cook.frames(2);
    cook.waitFor("its curry on the plate", [&] { return game->IsReady(); });
}

TEST(CurryServing, onlyThePlateWithJustEnoughCounts)
{
    constexpr float ONE = 10.9f, FULL = 6.9f;

    Cook cook(SCENE);
    cook.strip("plates");
    cook.waitForPlay();
    TimeSystem::setLimit(0);
    const auto game = cook.game<MG136_Serve>();

    bool hasRunOver = false, hasBeenFilledTwice = false;
    int  served = 0;
    while (!hasRunOver || !hasBeenFilledTwice) {
        const auto plate  = game->GetIngred();
        const int  wanted = plate->GetAnsIngredNum();
        if (!hasRunOver && wanted < 3) {
            dipTo(cook, FULL);
            hasRunOver = true;
        } else {
            for (int ladleful = 0; ladleful < wanted; ++ladleful) dipTo(cook, ONE);
            hasBeenFilledTwice |= wanted > 1;
            ++served;
        }
        EXPECT_EQ(MG_Count::getMgCntMaru(), served) << "the plate wanted " << wanted;
        EXPECT_NE(game->GetIngred(), plate) << "and has gone";
    }
}

TEST(CurryServing, whatIsInTheLadleWhenTheTimeIsOverIsNotPoured)
{
    Cook cook(SCENE);
    cook.waitForPlay();
    const auto game = cook.game<MG136_Serve>();
    cook.touch(game->GetOtama());
    while (game->GetOtamaIngredNum() == 0) cook.moveBy({0, -4}, 400);
    EXPECT_EQ(cook.waitForGrade(), MINIGAMESCORE::BAD_ZERO);
    EXPECT_GT(game->GetOtamaIngredNum(), 0);
}
