/*
 * Swipes the slicer at oranges, at a caterpillar and at an orange that is still falling, and
 * compares the count. The tests call cutOrange in a loop to reach the state they need, since a
 * call either cuts or passes one frame.
 */
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/tool/tool_wagiri_Base.hpp"
#include "game/MG/MG310/MG310_Wagiri.hpp"
#include "tests/game/MG/MG310_Hand.hpp"
#include "tests/player/Cook.hpp"

namespace {

constexpr const char* SCENE = "MG310_Wagiri";

}

TEST(RingSlicer, isFair) { expectFairGame(SCENE, 0, cutOrange); }

TEST(RingSlicer, aCaterpillarIsKnockedAwayAndCountsNothing)
{
    Cook cook(SCENE);
    cook.strip("caterpillar");
    cook.waitForPlay();
    const auto game = cook.game<MG310_Wagiri>();
    while (!game->CheckWait() || !game->IsPest()) cutOrange(cook);
    EXPECT_EQ(findComponent<MG_Line>()->getLineStatus(), INST_OUT) << "no arrow leads to it";

    const int before = MG_Count::getMgCntNow();
    // Swiped directly, because cutOrange lets a pest go by.
    cook.swipe(game->p_ToolObj->GetCutObj(), 270);
    cook.wait(1.5f);
    EXPECT_EQ(MG_Count::getMgCntNow(), before);
    cook.waitFor("the next one", [&] { return game->CheckWait(); });
}

TEST(RingSlicer, whatStillFallsIsKnockedAwayToo)
{
    Cook cook(SCENE);
    cook.strip("falling", 0.1f);
    cook.waitForPlay();
    const auto game = cook.game<MG310_Wagiri>();
    while (MG_Count::getMgCntNow() == 0) cutOrange(cook);

    constexpr float OVER_THE_BLADES = 36;

    Ref<Object> orange;
    cook.waitFor("the next one", [&] {
        // Looked up anew at each check, as the next orange may not be there yet. While it is null
        // the wait goes on.
        orange = findObject("orange(Clone)", Among::ACTIVE);
        return orange && orange->worldPosition().y < OVER_THE_BLADES;
    });
    cook.swipe(game->p_ToolObj->GetCutObj(), 270);
    cook.wait(0.5f);
    EXPECT_FALSE(game->CheckWait());
    EXPECT_TRUE(orange) << "it flies";
    // The 1 comes from the orange cut in the loop above, so the one knocked away has added
    // nothing.
    EXPECT_EQ(MG_Count::getMgCntNow(), 1);
}
