#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG025/MG025_SupereChop.hpp"
#include "game/MG/MG025/scr025_Hotyo.hpp"
#include "tests/game/MG/MG025_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG025_SupereChop";
constexpr int         MIX = 0, CABBAGE = 1, CHOCOLATE = 2;

}

TEST(Chopping, isFair) { expectFairGame(SCENE, MIX, tapKnife); }

TEST(Chopping, cabbageAndChocolateCanBeWonOnHard)
{
    for (const int variant : {CABBAGE, CHOCOLATE}) expectSureHandExcels(SCENE, variant, tapKnife);
}

TEST(Chopping, aKnifeIsNotFasterThanItself)
{
    Cook cook(SCENE, CHOCOLATE);
    cook.waitForPlay();
    const Spot knife = Spot::inWorld(findComponent<scr025_Hotyo>()->object->need("touch")->worldPosition());
    for (int tap = 0; tap < 8; ++tap) {
        cook.touch(knife);
        cook.lift();
    }
    cook.wait(0.5f);
    EXPECT_LT(cook.game<MG025_SupereChop>()->MG_METER->GetTarget(), 20) << "six chops of thirty";
}
