#include "game/Common/Meter/MG_Meter.hpp"
#include "game/MG/MG097/MG097_PowderSpirit.hpp"
#include "tests/game/MG/MG097_Hand.hpp"

using enum MINIGAMESCORE;

namespace {

constexpr const char* SCENE = "MG097_PowderSpirit";

}

TEST(MG097_PowderSpirit, isFair) { expectFairGame(SCENE, 0, siftInTurn); }

TEST(MG097_PowderSpirit, allElseCanBeSiftedOnHard)
{
    for (const int variant : {1, 2, 3}) expectSureHandExcels(SCENE, variant, siftInTurn);
}

TEST(MG097_PowderSpirit, tappedOnOneSideOnlyItFliesOffAndComesBack)
{
    for (const bool onTheRight : {false, true}) {
        Cook cook(SCENE, 0, MG_RANK_DEF::HARD);
        cook.strip("mishap");
        cook.waitForPlay();
        const auto game = cook.game<MG097_PowderSpirit>();
        for (int tap = 0; tap < 5 && game->p_Watcher->active(); ++tap) {
            tapSieve(cook, onTheRight);
            cook.wait(0.3f);
        }
        EXPECT_TRUE(game->p_PowderedWatcher->active());
        const int sifted = game->p_MeterTask->GetTarget();
        EXPECT_GE(sifted, 2);
        EXPECT_LE(sifted, 4);

        cook.wait(2);
        siftInTurn(cook);
        EXPECT_EQ(game->p_MeterTask->GetTarget(), sifted + 2) << "nothing is lost";
    }
}
