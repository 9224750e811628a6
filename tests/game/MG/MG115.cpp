#include "game/MG/MG115/MG115_Main.hpp"
#include "tests/game/MG/MG115_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG115_PaintPaste";

}

TEST(Spreading, isFair) { expectFairGame(SCENE, 0, spreadPaste); }

TEST(Spreading, everyVariantCanBeDoneOnHard)
{
    for (const int variant : {1, 2, 3, 4, 5}) expectSureHandExcels(SCENE, variant, spreadPaste);
}

TEST(Spreading, whoSpreadsTooFarGivesTheLadybirdAHat)
{
    Cook cook(SCENE);
    cook.strip("ladybird");
    cook.waitForPlay();
    const auto game = cook.game<MG115_Main>();
    cook.drag(game->m_objLinkedDish, game->m_objLinkedBug);
    EXPECT_TRUE(game->isBugHit());
    cook.wait(1.5f);
}
