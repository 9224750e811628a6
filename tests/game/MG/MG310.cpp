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
    cook.swipe(game->p_ToolObj->GetCutObj(), 270);
    cook.wait(1.5f);
    EXPECT_EQ(MG_Count::getMgCntNow(), before);
    cook.waitFor("the next one", [&] { return game->CheckWait(); });
}
