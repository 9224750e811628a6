#include "game/MG/MG112/MG112_DrainPut.hpp"
#include "tests/game/MG/MG112_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG112_DrainPut";

}

TEST(FillingCups, isFair) { expectFairGame(SCENE, 0, fillCup); }

TEST(FillingCups, mouldsCanBeFilledOnHard) { expectSureHandExcels(SCENE, 4, fillCup); }

TEST(FillingCups, whatIsInTheAirCountsToo)
{
    for (const bool holdsOn : {false, true}) {
        Cook cook(SCENE, 0);
        cook.strip(holdsOn ? "held on" : "too much");
        cook.waitForPlay();
        const auto game = cook.game<MG112_DrainPut>();
        cook.touch(game->GetBowl());
        cook.moveAround(Spot::inWorld(game->p_ItemRoll->worldPosition()), 150, 0.25f);
        cook.waitFor("too much", [&] { return game->GetWaterNumAll() >= game->INGRED_NG_ANIM_FRAME; });
        if (!holdsOn) cook.lift();
        cook.wait(1.5f);
        EXPECT_EQ(MG_Count::getMgCntNow(), 0);
        cook.waitFor("another cup", [&] { return game->GetWaterNumAll() == 0; });
    }
}

TEST(FillingCups, aCupThatGetsFullAfterTheTimeCounts)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game = cook.game<MG112_DrainPut>();
    cook.touch(game->GetBowl());
    cook.moveAround(Spot::inWorld(game->p_ItemRoll->worldPosition()), 150, 0.25f);
    cook.waitFor("enough in the air", [&] { return game->GetWaterNumAll() >= game->INGRED_OK_ANIM_FRAME; });
    TimeSystem::setLimit(1);
    cook.waitForGrade(10);
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
}

TEST(FillingCups, aFingerCloseToTheRimTipsTheBowlLess)
{
    Cook cook(SCENE, 0);
    cook.waitForPlay();
    const auto game   = cook.game<MG112_DrainPut>();
    const Spot rim    = Spot::inWorld(game->p_ItemRoll->worldPosition());
    const auto tipped = [&](float radius) {
        cook.touch(rim + vec2(radius, 0));
        cook.moveAround(rim, radius, 0.25f);
        cook.wait(0.3f);
        const float angle = game->p_ItemRoll->angles.z;
        cook.lift();
        cook.wait(0.5f);
        return 360 - angle;
    };
    EXPECT_NEAR(tipped(150), 65, 1);
    EXPECT_NEAR(tipped(60), 39, 8);
}
